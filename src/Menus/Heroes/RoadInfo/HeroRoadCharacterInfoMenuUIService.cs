using Gorvash.Client;
using static Gorvash.Menus.eHeroRoadCharacterState;

namespace Gorvash.Menus;

enum eHeroRoadCharacterState { UNLOCKING, QUEUEING, SHOP, GORVASH_PASS }

sealed record HeroRoadCharacterInfoUIModel(
    eHeroRoadCharacterState State, string HeroName, string SkinId, string Lore, BaseArsenalUIModel BaseArsenal)
{
    /// <summary>The hero's price, or null if the hero can't be bought.</summary>
    public IResourceUIModel? UnlockCost { get; init; }
    public ResourceProgressBarUIModel? ProgressBarModel { get; init; }
    public int GorvashPassIndex { get; init; }
    public Func<int>? OfferTimeLeft { get; init; }
    public int Discount { get; init; }
}

sealed class HeroRoadCharacterInfoMenuUIService(
    GorvashCharacterSystem heroes, CharactersUIService characters, HeroRoadUIService road, OffersSystem offers)
{
    /// <summary>
    /// Returns the model of a hero, or null if no hero has the id, which stands for heroes that are coming soon. A hero in the running
    /// season pass has no price, so that nobody buys what the pass gives them anyway.
    /// </summary>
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
