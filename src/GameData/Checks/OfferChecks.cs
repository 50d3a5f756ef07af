using Gorvash.Economy;

namespace Gorvash.GameData;

internal static class OfferChecks
{
    const int DaysLookedAt = 3650;

    public static void Run(CheckedContent content)
    {
        var (offers, packs) = (content.Model.offers, content.Model.inApps);
        foreach (var (id, offer) in offers)
        {
            if (!OfferVisualTypes.All.Contains(offer.visual_type))
                content.Report(offers, id, "visual_type", $"It is none of {string.Join(", ", OfferVisualTypes.All)}.");
            if (offer.lasts_days < 1 || offer.lasts_days > offer.every_days)
                content.Report(offers, id, "lasts_days", "It should be from 1 to \"every_days\".");
            if (offer.discount is < 0 or > 99) content.Report(offers, id, "discount", "It should be from 0 to 99.");
            if (offer.visual_type is OfferVisualTypes.Resources or OfferVisualTypes.Daily && offer.resources is not { Length: > 0 })
                content.Report(offers, id, "resources", "The offer would hold nothing.");
            if (offer.visual_type is OfferVisualTypes.Daily && offer.full_price != 0)
                content.Report(offers, id, "full_price", "A gift is free.");
        }

        var gifts = offers.Values.Where(offer => offer.visual_type == OfferVisualTypes.Daily).ToList();
        var hasGap = Enumerable.Range(DaysLookedAt, DaysLookedAt).Any(day => gifts.All(gift => gift.StartOfRunOn(day) is null));
        if (gifts.Count > 0 && hasGap) content.Report(offers, gifts[0].id, "every_days", "There are days without a gift.");

        foreach (var (id, pack) in packs)
            if (pack.every_days < 1) content.Report(packs, id, "every_days", "It should be 1 or more, or the pack would never run out.");

        var otherPacks = content.Model.inGames;
        foreach (var (id, pack) in packs) CheckType(packs, id, pack.type, InAppStaticModel.ShopType);
        foreach (var (id, pack) in otherPacks) CheckType(otherPacks, id, pack.type, GorvashInGameStaticModel.ShopType);

        void CheckType(IRecordTable table, string id, string? type, string shown)
        {
            if (type != shown) content.Report(table, id, "type", $"The shop shows only those of the type \"{shown}\".");
        }
    }
}

internal static class NewsChecks
{
    public static void Run(CheckedContent content)
    {
        var news = content.Model.news;
        foreach (var (id, record) in news)
        {
            var item = new GorvashNewsStaticModel(record);
            if (item.Problem is { } problem) content.Report(news, id, "titles_raw", problem);
            else if (item.TextsIn(GorvashNewsStaticModel.DEFAULT_LANGUAGE_CODE).Title == "")
                content.Report(news, id, "language_codes", "There is no title in \"EN\", which other languages fall back on.");

            if (record.endTimestamp <= record.startTimestamp)
                content.Report(news, id, "end_timestamp", "It is not after the start, so the item would never show.");
        }
    }
}
