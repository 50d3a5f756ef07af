namespace Gorvash.Menus;

abstract class RewardOpeningSample(string name, RewardsOpeningListUIModel model)
    : MenuSample<RewardOpeningMenuView>(name, RewardOpeningLayout.Build)
{
    protected static RewardOpeningUIModel Heap(eResource resource, int amount) =>
        new(PrizeTypeUIModel.Of(new BasicResourceUIModel(resource, amount)));

    protected override void Fill(RewardOpeningMenuView view) => view.SetData(model);
}

sealed class ResourceRewardsSample() : RewardOpeningSample("rewards", new(
    [Heap(eResource.MONEY, 1500), Heap(eResource.GEMS, 25), Heap(eResource.ESSENCE, 60)],
    new(new BasicResourceUIModel(eResource.ESSENCE, 60), new BasicResourceUIModel(eResource.MONEY, 120))));

sealed class HeroRewardSample() : RewardOpeningSample("rewards-hero", new(
    [new(Zuvod) { ArchetypeName = "Tank", ArchetypeIcon = "icon_shield" }]))
{
    static PrizeTypeUIModel Zuvod => PrizeTypeUIModel.Hero("HERO_ZUVOD", "SKIN_ZUVOD_DEFAULT", "Zuvod",
        "He stood in a garden for a hundred years before the light moved in. He is still in no hurry.");
}
