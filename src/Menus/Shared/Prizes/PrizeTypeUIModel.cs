namespace Gorvash.Menus;

public enum ePrizeType { RESOURCE, SKIN, HERO }

public static class SeasonPassPrizeUtils
{
    /// <summary>A text that names no kind means a resource.</summary>
    public static ePrizeType ToPrizeType(this string? text) =>
        Enum.GetValues<ePrizeType>().FirstOrDefault(type => type.ToString().Equals(text, StringComparison.OrdinalIgnoreCase));

    public static string ToStaticId(this ePrizeType type) => type.ToString().ToLowerInvariant();
}

/// <summary>
/// What can be won, as every screen shows it: on a card, in an offer, or out of its wrapping. `PrizesUIService` makes it of a `Prize`.
/// `Picture` is an icon, or the skin whose toy is shown.
/// </summary>
record PrizeTypeUIModel(ePrizeType PrizeType, string Id, string PrizeIconName, string Name, string Description = "")
{
    /// <summary>Only a currency has it.</summary>
    public IResourceUIModel? ResourceModel { get; init; }

    public bool IsToy => PrizeType != ePrizeType.RESOURCE;

    /// <summary>Where there is no room for a toy or a name.</summary>
    public string Icon =>
        PrizeType == ePrizeType.SKIN ? "icon_skins"
        : ResourceModel is null ? "icon_gift"
        : PrizeIconName;

    /// <summary>Without an icon of its own, it has the currency's heap.</summary>
    public static PrizeTypeUIModel Of(IResourceUIModel amount, string? icon = null)
    {
        var picture = string.IsNullOrEmpty(icon) ? amount.Resource.Look().MediumIcon : icon;
        return new(ePrizeType.RESOURCE, amount.Resource.ToStaticId(), picture, Name: "") { ResourceModel = amount };
    }

    public static PrizeTypeUIModel Hero(string heroId, string skinId, string name, string description = "") =>
        new(ePrizeType.HERO, heroId, skinId, name, description);

    public static PrizeTypeUIModel Skin(string skinId, string name, string description = "") =>
        new(ePrizeType.SKIN, skinId, skinId, name, description);

    /// <summary>Lies on a card as a currency does, with a name in place of the amount.</summary>
    public static PrizeTypeUIModel Feature(string id, string name) => new(ePrizeType.RESOURCE, id, "icon_star", name);
}
