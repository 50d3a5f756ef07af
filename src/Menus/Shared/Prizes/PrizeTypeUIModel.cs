namespace Gorvash.Menus;

public enum ePrizeType { RESOURCE, SKIN, HERO }

public static class SeasonPassPrizeUtils
{
    /// <summary>Returns the prize type of that name, or `RESOURCE` if there is none.</summary>
    public static ePrizeType ToPrizeType(this string? text) =>
        Enum.GetValues<ePrizeType>().FirstOrDefault(type => type.ToString().Equals(text, StringComparison.OrdinalIgnoreCase));

    public static string ToStaticId(this ePrizeType type) => type.ToString().ToLowerInvariant();
}

/// <summary>
/// A prize as all screens show it: on a card, in an offer, or when it is unwrapped. `PrizesUIService` creates it from a `Prize`.
/// `PrizeIconName` is an icon, or for a hero or a skin the id of the skin whose toy is shown.
/// </summary>
record PrizeTypeUIModel(ePrizeType PrizeType, string Id, string PrizeIconName, string Name, string Description = "")
{
    /// <summary>Currency and amount. Null for other prizes.</summary>
    public IResourceUIModel? ResourceModel { get; init; }

    public bool IsToy => PrizeType != ePrizeType.RESOURCE;

    /// <summary>An icon for places that have no room for a toy or a name.</summary>
    public string Icon =>
        PrizeType == ePrizeType.SKIN ? "icon_skins"
        : ResourceModel is null ? "icon_gift"
        : PrizeIconName;

    /// <summary>Returns the model of a currency. If `icon` is null or empty, the currency's usual heap is shown.</summary>
    public static PrizeTypeUIModel Of(IResourceUIModel amount, string? icon = null)
    {
        var picture = string.IsNullOrEmpty(icon) ? amount.Resource.Look().MediumIcon : icon;
        return new(ePrizeType.RESOURCE, amount.Resource.ToStaticId(), picture, Name: "") { ResourceModel = amount };
    }

    public static PrizeTypeUIModel Hero(string heroId, string skinId, string name, string description = "") =>
        new(ePrizeType.HERO, heroId, skinId, name, description);

    public static PrizeTypeUIModel Skin(string skinId, string name, string description = "") =>
        new(ePrizeType.SKIN, skinId, skinId, name, description);

    /// <summary>Returns the model of a feature. Cards show it like a currency, with the name instead of the amount.</summary>
    public static PrizeTypeUIModel Feature(string id, string name) => new(ePrizeType.RESOURCE, id, "icon_star", name);
}
