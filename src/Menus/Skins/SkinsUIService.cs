using Gorvash.Client;
using Gorvash.Economy;
using static Gorvash.Menus.eSkinSelectionSlotState;

namespace Gorvash.Menus;

/// <summary>`LOCKED`: the skin can only be won as a prize. `PREVIEW`: the player hasn't unlocked the skin's hero.</summary>
enum eSkinSelectionSlotState { SELECTED, UNLOCKED, LOCKED, PURCHASABLE, OFFER, PREVIEW }

/// <summary>`OfferDuration` returns the seconds that are left at the time of the call.</summary>
sealed record SkinOfferUIModel(string Id, int CostBefore, Func<int> OfferDuration);

sealed record SkinSelectionSlotUIModel(string Id, string SkinName, string SkinContentInfo, eSkinSelectionSlotState State)
{
    /// <summary>The skin's price, or the offer's if there is one. Null if the skin can't be bought now.</summary>
    public IResourceUIModel? BuyCost { get; init; }
    public SkinOfferUIModel? Offer { get; init; }

    /// <summary>Level of the season pass that gives the skin. Null if none does, or if the player owns the skin.</summary>
    public int? GorvashPassIndex { get; init; }
    public int? Trophies { get; init; }

    public int Discount => Offer is null || BuyCost is null ? 0 : Discounts.Percent(BuyCost.Amount, Offer.CostBefore);

    public bool HasOfferEnded => Offer?.OfferDuration() <= 0;
}

/// <summary>Builds the models of skins.</summary>
sealed class SkinsUIService(
    SkinSystem skins,
    SkinObtainableService sources,
    GorvashCharacterSystem heroes,
    OffersSystem offers,
    PrizesUIService prizes)
{
    /// <summary>Returns the hero's skins that the player owns or can get now.</summary>
    public SkinSelectionSlotUIModel[] GetSkinSelectionUIModel(string heroId) =>
        [.. skins.FindSkinsByCharacterId(heroId).Where(skin => skins.IsUnlocked(skin.Id) || sources.CanBeObtained(skin)).Select(ModelOf)];

    public SkinSelectionSlotUIModel? GetConfirmSkinModel(string skinId) => skins.FindSkinById(skinId) is { } skin ? ModelOf(skin) : null;

    public string GetSkinName(string skinId) => prizes.Of(Prize.Skin(skinId)).Name;

    public string GetSkinContentInfo(string skinId) => prizes.Of(Prize.Skin(skinId)).Description;

    SkinSelectionSlotUIModel ModelOf(GameSkinsStaticModel skin)
    {
        var isOwned = skins.IsUnlocked(skin.Id);
        var model = new SkinSelectionSlotUIModel(skin.Id, GetSkinName(skin.Id), GetSkinContentInfo(skin.Id), LOCKED)
        {
            GorvashPassIndex = isOwned ? null : sources.GetSeasonPassIndex(skin.Id),
            Trophies = isOwned ? null : sources.GetTrophyThreshold(skin.Id),
        };

        if (heroes.FindCharacterById(skin.CharacterId)?.Model is not { IsUnlocked: true } hero) return model with { State = PREVIEW };
        if (isOwned) return model with { State = hero.SelectedSkin == skin.Id ? SELECTED : UNLOCKED };
        if (sources.IsInSomeOfferAlone(skin.Id) is { } offer)
        {
            var terms = new SkinOfferUIModel(offer.Id, offer.CostWithoutDiscount, () => offers.TimeLeft(offer));
            return model with { State = OFFER, BuyCost = new BasicResourceUIModel(eResource.GEMS, offer.Cost), Offer = terms };
        }

        return skin.Cost > 0
            ? model with { State = PURCHASABLE, BuyCost = new BasicResourceUIModel(skin.Resource ?? "", skin.Cost) }
            : model;
    }
}
