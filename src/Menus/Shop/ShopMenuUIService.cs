using Gorvash.Client;
using Gorvash.Economy;

namespace Gorvash.Menus;

sealed class ShopMenuUIService(
    GorvashGameStaticModel game,
    OffersSystem offers,
    GemPackSystem gemPacks,
    SeasonPassEventsSystem seasons,
    ShopAlertsIndicatorUIService alerts,
    PrizesUIService prizes,
    Texts texts)
{
    public ShopUIModel GetMenuModel() => new(
        seasons.CurrentActiveSeasonPass is { IsPremiumPassUnlocked: false } season ? PassOf(season) : null,
        [.. from type in OfferVisualTypes.All from offer in alerts.ShownOffers where offer.VisualType == type select ModelOf(offer)],
        [.. game.inApps.Values.Where(pack => pack.type == InAppStaticModel.ShopType).Select(SlotOf)],
        [.. game.inGames.Values.Where(pack => pack.type == GorvashInGameStaticModel.ShopType).Select(SlotOf)]);

    ShopGorvashPassUIModel PassOf(SeasonPassEventController season) =>
        new(season.StaticModel.premiumCost, [.. season.GetHeroesAndSkins().Select(prize => prizes.Of(prize).PrizeIconName)]);

    OfferBaseUIModel ModelOf(OfferDynamicModel offer)
    {
        var all = offer.GetPrizes().Select(prize => prizes.Of(prize)).ToArray();

        // Only the first hero and the first skin are shown. The reward screen lists the rest.
        PrizeTypeUIModel[] toys = [.. all.Where(prize => prize.IsToy).DistinctBy(prize => prize.PrizeType)];
        var shown = toys.Length > 0 ? toys : all;

        return new(offer.Id, TitleOf(shown), () => offers.TimeLeft(offer), offer.Cost, offer.CostWithoutDiscount)
        {
            Prizes = shown,
            IsDailyGift = offer.VisualType == OfferVisualTypes.Daily,
            IsNew = alerts.IsNewOffer(offer.Id),
        };
    }
    string TitleOf(PrizeTypeUIModel[] shown) => shown switch
    {
        [var only] => only.Name,
        [{ IsToy: true } hero, ..] => texts.Get("UI_SHOP_HERO_AND_SKIN", hero.Name),
        _ => texts.Get("UI_SHOP_BUNDLE"),
    };

    ShopResourceSlotUIModel SlotOf(InAppStaticModel pack) =>
        new(pack.id, prizes.Of(pack.ToPrize(), pack.icon), pack.promotion_label)
        {
            TimeToWait = () => gemPacks.TimeToWait(pack),
        };

    ShopResourceSlotUIModel SlotOf(GorvashInGameStaticModel pack) =>
        new(pack.id, prizes.Of(pack.ToPrize(), pack.icon), pack.promotion_label)
        {
            Price = new BasicResourceUIModel(pack.resource ?? "", pack.amount),
        };
}
