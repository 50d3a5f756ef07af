namespace Gorvash.Server;

/// Offers begin and end at midnight. A day is dealt once, so a clock that is set back brings no gift a second time.
sealed class OffersUpkeep : Upkeep
{
    protected override void Run(Call call, Player player)
    {
        var deal = player.Data.LastDeal;
        if (deal.Day >= call.Today) return;

        var offers = player.Data.Offers;
        deal.Day = call.Today;
        deal.Ended = [.. offers.Values.Where(offer => offer.EndTime <= call.Now).Select(offer => offer.Id)];
        foreach (var id in deal.Ended) offers.Remove(id);

        var dealer = new OfferDealer(call.Content, player.Data);
        foreach (var template in call.Content.Model.offers.Values)
            if (template.StartOfRunOn(call.Today) is { } start && dealer.Compose(template, start) is { } offer)
                offers.TryAdd(offer.Id, offer);
    }
}
