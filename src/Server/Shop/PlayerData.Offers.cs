using Gorvash.Economy;

namespace Gorvash.Server;

sealed partial class PlayerData
{
    public Dictionary<string, OfferDynamicModel> Offers => Records<OfferDynamicModel>(Wire.Tables.Offers);

    /// When each gem pack that has been taken can be had again.
    public Dictionary<string, int> GemPacks => Records<int>(Wire.Tables.GemPacks);

    public LastDeal LastDeal => Private<LastDeal>("offers");
}

sealed class LastDeal
{
    public int Day { get; set; }

    /// The offers that it took away.
    public string[] Ended { get; set; } = [];
}
