namespace Gorvash.Server;

sealed partial class PlayerData
{
    public Dictionary<string, OfferDynamicModel> Offers => Records<OfferDynamicModel>(Wire.Tables.Offers);

    /// <summary>When each gem pack that has been taken can be had again.</summary>
    public Dictionary<string, int> GemPacks => Records<int>(Wire.Tables.GemPacks);

    public LastDeal LastDeal => Private<LastDeal>("offers");
}

sealed class LastDeal
{
    public int Day { get; set; }

    /// <summary>The ids of the offers that were removed when new ones were last dealt.</summary>
    public string[] Ended { get; set; } = [];
}

/// <summary>Replaces offers at midnight. Each day is dealt once, so setting the clock back brings no second gift.</summary>
sealed class OffersUpkeep : Upkeep
{
    protected override void Run(Call call, Player player)
    {
        var deal = player.Data.LastDeal;
        if (deal.Day - call.Today is 0 or 1) return;

        // If the clock was days ahead, there are offers and gem packs that would have to wait until that time has come.
        var wasAhead = deal.Day > call.Today;
        if (wasAhead) ShortenWaits(call, player.Data.GemPacks);

        var offers = player.Data.Offers;
        deal.Day = call.Today;
        deal.Ended = [.. offers.Values.Where(offer => wasAhead || offer.EndTime <= call.Now).Select(offer => offer.Id)];
        foreach (var id in deal.Ended) offers.Remove(id);

        var dealer = new OfferDealer(call.Content, player.Data);
        foreach (var template in call.Content.Model.offers.Values)
            if (template.StartOfRunOn(call.Today) is { } start && dealer.Compose(template, start) is { } offer)
                offers.TryAdd(offer.Id, offer);
    }

    /// <summary>Lets packs come back as early as if they had been taken today.</summary>
    static void ShortenWaits(Call call, Dictionary<string, int> packs)
    {
        foreach (var (id, returns) in packs)
            if (call.Content.Model.inApps.Find(id) is { } pack) packs[id] = Math.Min(returns, TakeGemPack.ReturnOf(pack, call.Today));
    }
}

/// <summary>Returns the player's offers, whether or not the upkeep has just changed them.</summary>
sealed class RefreshOffers() : PlayerCommand(Wire.RefreshOffers.Path)
{
    public override bool OnlyReads => true;

    public override void Run(Call call, Player player) => call.Reply.Include([Wire.Tables.Offers]);
}

/// <summary>Sells an offer once, at the price in its record. The upkeep has already removed offers that have ended.</summary>
sealed class PurchaseOffer() : PlayerCommand(Wire.PurchaseOffer.Path)
{
    public override void Run(Call call, Player player)
    {
        var id = call.Parameters.Text(Wire.PurchaseOffer.Offer);
        if (!player.Data.Offers.TryGetValue(id, out var offer))
            throw player.Data.LastDeal.Ended.Contains(id)
                ? new Refusal(OffersErrorCodes.OFFER_EXPIRED, "that offer has ended")
                : new Refusal(OffersErrorCodes.ID_NOT_FOUND, "the player has no such offer");

        if (offer.Purchased || OwnsAnyOf(offer, player.Data))
            throw new Refusal(OffersErrorCodes.ALREADY_PURCHASED, "the player has what that offer holds");

        player.Account.Pay(eResource.GEMS.ToStaticId(), offer.Cost);
        offer.Purchased = true;
        call.Reply[Wire.Prizes] = call.Grant(player, offer.GetPrizes());
    }

    static bool OwnsAnyOf(OfferDynamicModel offer, PlayerData data) =>
        offer.CharacterPrizes.Keys.Any(data.HasHero) || offer.SkinPrizes.Keys.Any(data.HasSkin);
}
