using Gorvash.Client;
using static Gorvash.Menus.eHeroRoadCharacterState;

namespace Gorvash.Menus;

enum eHeroRoadCharacterState { UNLOCKING, QUEUEING, SHOP, GORVASH_PASS }

sealed record HeroRoadCharacterInfoUIModel(
    eHeroRoadCharacterState State, string HeroName, string SkinId, string Lore, BaseArsenalUIModel BaseArsenal)
{
    /// <summary>None for a hero that is not for sale.</summary>
    public IResourceUIModel? UnlockCost { get; init; }
    public ResourceProgressBarUIModel? ProgressBarModel { get; init; }
    public int GorvashPassIndex { get; init; }
    public Func<int>? OfferTimeLeft { get; init; }
    public int Discount { get; init; }
}

sealed class HeroRoadCharacterInfoMenuUIService(
    GorvashCharacterSystem heroes, CharactersUIService characters, HeroRoadUIService road, OffersSystem offers)
{
    /// <summary>None for an id that is no hero's: it is coming soon. Nobody is sold here what the season is about to give them.</summary>
    public HeroRoadCharacterInfoUIModel? GetMenuModel(string heroId)
    {
        if (ModelOf(heroId) is not { } model) return null;

        if (road.GetSeasonPassIndex(heroId) is { } level) return model with { State = GORVASH_PASS, GorvashPassIndex = level };

        var slot = road.GetHeroRoadUIModel().FirstOrDefault(slot => slot.HeroId == heroId);
        var state = slot is { IsUnlocking: true } ? UNLOCKING : QUEUEING;
        return model with
        {
            State = state,
            UnlockCost = road.GetHeroLockState(heroId)?.HeroRoadUnlockCost,
            ProgressBarModel = slot?.ProgressBarModel,
        };
    }

    public HeroRoadCharacterInfoUIModel? GetShopMenuModel(string offerId)
    {
        if (!offers.Offers.TryGetValue(offerId, out var offer) || ModelOf(offer.CharacterPrizes.Keys.First()) is not { } model) return null;

        return model with
        {
            State = SHOP,
            UnlockCost = new BasicResourceUIModel(eResource.GEMS, offer.Cost),
            OfferTimeLeft = () => offers.TimeLeft(offer),
            Discount = Discounts.Percent(offer.Cost, offer.CostWithoutDiscount),
        };
    }

    HeroRoadCharacterInfoUIModel? ModelOf(string heroId) => heroes.FindCharacterById(heroId) is { } hero
        ? new(QUEUEING, characters.GetName(heroId), hero.Model.SelectedSkin, characters.GetLore(heroId), characters.GetArsenal(heroId))
        : null;
}
