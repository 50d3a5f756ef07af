/*
 * Defines the shop's side of the protocol: the paths and names that calls use, the codes for
 * refusals, and the offer record that Newtonsoft.Json reads and writes. GetPrizes joins three of
 * an offer's dictionaries into one sequence, and VisualType looks up its text in a fourth,
 * Parameters, under the key that OfferVisualTypes.Parameter holds. Nothing here compares EndTime
 * with a clock or looks at Purchased, so an offer that is over still lists its prizes.
 */
using Newtonsoft.Json;

namespace Gorvash.Economy;

public static partial class Wire
{
    public static class BuyInGame
    {
        public const string Path = "Buy/InGame";
        public const string Pack = "inGame";
    }

    public static class TakeGemPack
    {
        public const string Path = "Buy/InApp";
        public const string Pack = "inApp";
    }

    public static class PurchaseOffer
    {
        public const string Path = "Offer/Purchase";
        public const string Offer = "id";
    }

    public static class RefreshOffers
    {
        public const string Path = "Offer/Refresh";
    }

    public static class ConvertResource
    {
        public const string Path = "User/ConvertResource";
        public const string Resource = "resource";
        public const string Amount = "amount";
    }

    public static class FillWarehouse
    {
        public const string Path = "User/FillWarehouse";
        public const string Resource = "resource";
        public const string Percentage = "percentage";
    }
}

/// <summary>Error codes of the shop, in addition to those of <see cref="GameErrorCodes"/>.</summary>
public static class OffersErrorCodes
{
    /// <summary>
    /// ErrorCodesInverse reads only the fields of ErrorCodes, so for these three numbers it returns
    /// the caller's default string.
    /// </summary>
    public const int ID_NOT_FOUND = 33524;
    public const int ALREADY_PURCHASED = 58016;
    public const int OFFER_EXPIRED = 37958;
}

/// <summary>A shop offer as the server presents it to this player.</summary>
public sealed class OfferDynamicModel
{
    [JsonProperty("id")] public string Id { get; set; } = "";
    [JsonProperty("type")] public string? Type { get; set; }
    [JsonProperty("purchased")] public bool Purchased { get; set; }
    [JsonProperty("end_time")] public int EndTime { get; set; }
    [JsonProperty("cost")] public int Cost { get; set; }
    [JsonProperty("cost_without_discount")] public int CostWithoutDiscount { get; set; }

    /// <summary>
    /// An absent or null value in the JSON leaves the empty dictionary in place, here and in the
    /// three below. VisualType and GetPrizes need that, as they use the dictionaries without a null
    /// check.
    /// </summary>
    [JsonProperty("parameters", NullValueHandling = NullValueHandling.Ignore)]
    public Dictionary<string, string> Parameters { get; set; } = [];

    [JsonProperty("resource_prizes", NullValueHandling = NullValueHandling.Ignore)]
    public Dictionary<string, int> ResourcePrizes { get; set; } = [];

    [JsonProperty("skin_prizes", NullValueHandling = NullValueHandling.Ignore)]
    public Dictionary<string, int> SkinPrizes { get; set; } = [];

    /// <summary>
    /// GetPrizes takes only the keys here and in SkinPrizes: an entry "h1": 3 yields one
    /// Prize.Hero("h1"). For ResourcePrizes it passes on the amount too.
    /// </summary>
    [JsonProperty("character_prizes", NullValueHandling = NullValueHandling.Ignore)]
    public Dictionary<string, int> CharacterPrizes { get; set; } = [];

    /// <summary>One of the <see cref="OfferVisualTypes"/>, unless the server is newer than the game.</summary>
    [JsonIgnore] public string? VisualType => Parameters.GetValueOrDefault(OfferVisualTypes.Parameter);

    /// <summary>Returns the prizes of the offer: heroes first, then skins, then resources.</summary>
    public IEnumerable<Prize> GetPrizes() =>
    [
        .. CharacterPrizes.Keys.Select(Prize.Hero),
        .. SkinPrizes.Keys.Select(Prize.Skin),
        .. ResourcePrizes.Select(prize => Prize.Resource(prize.Key, prize.Value)),
    ];
}

public static class OfferVisualTypes
{
    /// <summary>
    /// The key within Parameters, not a type itself, hence its absence from All.
    /// </summary>
    public const string Parameter = "visual_type";
    /// <summary>
    /// A new type has to be added to All by hand, at its place in the display order.
    /// </summary>
    public const string HeroAndSkin = "heroAndSkin", Hero = "hero", Skin = "skin", Resources = "resources", Daily = "daily";

    /// <summary>All types, in the order in which the shop shows them.</summary>
    public static readonly string[] All = [HeroAndSkin, Hero, Skin, Resources, Daily];
}
