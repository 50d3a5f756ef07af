using Gorvash.Client;
using Gorvash.Economy;

namespace Gorvash.Menus;

sealed class ShopMenuUIService(
    GorvashGameStaticModel game,
    OffersSystem offers,
    GemPackSystem gemPacks,
    SeasonPassEventsSystem seasons,
    ShopAlertsIndicatorUIService alerts,
    ResourcesUIService resources,
    SkinsUIService skins,
    Texts texts)
{
    const string GemsType = "GEMS", MoneyType = "MONEY";

    public ShopUIModel GetMenuModel() => new(
        seasons.CurrentActiveSeasonPass is { IsPremiumPassUnlocked: false } season ? PassOf(season) : null,
        [.. from type in OfferVisualTypes.All from offer in alerts.ShownOffers where offer.VisualType == type select ModelOf(offer)],
        [.. game.inApps.Values.Where(pack => pack.type == GemsType).Select(SlotOf)],
        [.. game.inGames.Values.Where(pack => pack.type == MoneyType).Select(SlotOf)]);

    ShopGorvashPassUIModel PassOf(SeasonPassEventController season)
    {
        var prizes = season.Rewards.Values.SelectMany(reward => season.PrizesOf(reward).Take(1))
            .ToLookup(prize => prize.Type, prize => prize.Id);
        var heroes = prizes[Prize.HeroType].Select(id => game.gorvashCharacters.Find(id)?.defaultSkin).OfType<string>();
        return new(season.StaticModel.premiumCost, [.. heroes, .. prizes[Prize.SkinType]]);
    }

    ShopOfferUIModel ModelOf(OfferDynamicModel offer)
    {
        // Only the first hero and the first skin are shown. The reward screen lists the rest.
        OfferFigure[] figures =
            [.. offer.CharacterPrizes.Keys.Take(1).Select(HeroFigure), .. offer.SkinPrizes.Keys.Take(1).Select(SkinFigure)];
        IResourceUIModel[] prizes = [.. offer.ResourcePrizes.Select(prize => new BasicResourceUIModel(prize.Key, prize.Value))];

        return new(offer.Id, TitleOf(figures, prizes), () => offers.TimeLeft(offer), offer.Cost, offer.CostWithoutDiscount)
        {
            Figures = figures,
            ResourcePrizes = prizes,
            IsDailyGift = offer.VisualType == OfferVisualTypes.Daily,
            IsNew = alerts.IsNewOffer(offer.Id),
        };
    }

    string TitleOf(OfferFigure[] figures, IResourceUIModel[] prizes) => (figures, prizes) switch
    {
        ([var only], _) => only.Name,
        ([var hero, ..], _) => texts.Get("UI_SHOP_HERO_AND_SKIN", hero.Name),
        (_, [var only]) => resources.GetResourceName(only.Resource),
        _ => texts.Get("UI_SHOP_BUNDLE"),
    };

    OfferFigure HeroFigure(string id) =>
        new(game.gorvashCharacters.Find(id)?.defaultSkin ?? "", texts.Get($"{id}_NAME"), texts.Get($"{id}_LORE"));

    OfferFigure SkinFigure(string id) => new(id, skins.GetSkinName(id), skins.GetSkinContentInfo(id), IsSkin: true);

    ShopResourceSlotUIModel SlotOf(InAppStaticModel pack) =>
        new(pack.id, new BasicResourceUIModel(pack.resource1 ?? "", pack.amount1), pack.icon, pack.promotion_label)
        {
            TimeToWait = () => gemPacks.TimeToWait(pack),
        };

    static ShopResourceSlotUIModel SlotOf(GorvashInGameStaticModel pack) =>
        new(pack.id, new BasicResourceUIModel(pack.result_resource ?? "", pack.amount_result), pack.icon, pack.promotion_label)
        {
            Price = new BasicResourceUIModel(pack.resource ?? "", pack.amount),
        };
}
