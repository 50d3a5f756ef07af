namespace Gorvash.Menus;

/// One reward. A resource has its `ResourceModel`; a hero or a skin has the rest.
sealed record RewardOpeningUIModel(ePrizeType RewardType, IResourceUIModel? ResourceModel = null)
{
    public string SkinId { get; init; } = "";

    public string Name { get; init; } = "";

    public string Description { get; init; } = "";

    public string ArchetypeName { get; init; } = "";

    public string? ArchetypeIcon { get; init; }
}

/// `Conversion` is there when the essence among the rewards has been paid out as coins.
sealed record RewardsOpeningListUIModel(IReadOnlyList<RewardOpeningUIModel> Rewards, ResourceConversionUIModel? Conversion = null)
{
    /// What has really gone into the purse. A conversion covers all the essence, and so counts once.
    public List<IResourceUIModel> ResourcesObtained()
    {
        var resources = Rewards.Select(reward => reward.ResourceModel).OfType<IResourceUIModel>().ToList();
        if (Conversion is null) return resources;

        bool IsConverted(IResourceUIModel amount) => amount.Resource == Conversion.OriginResource.Resource;
        var first = resources.FindIndex(IsConverted);
        if (resources.RemoveAll(IsConverted) > 0) resources.Insert(first, Conversion.ConvertedResource);
        return resources;
    }
}
