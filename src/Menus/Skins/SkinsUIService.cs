using Gorvash.Client;
using Gorvash.Economy;
using static Gorvash.Menus.eSkinSelectionSlotState;

namespace Gorvash.Menus;

/// <summary>`LOCKED` is a prize that is yet to be won; `PREVIEW` is any skin of a hero that the player lacks.</summary>
enum eSkinSelectionSlotState { SELECTED, UNLOCKED, LOCKED, PURCHASABLE, OFFER, PREVIEW }

/// <summary>Its time is in seconds, and read whenever it is drawn.</summary>
sealed record SkinOfferUIModel(string Id, int CostBefore, Func<int> OfferDuration);

sealed record SkinSelectionSlotUIModel(string Id, string SkinName, string SkinContentInfo, eSkinSelectionSlotState State)
{
    /// <summary>Only where it can be bought now; in an offer, the offer's.</summary>
    public IResourceUIModel? BuyCost { get; init; }
    public SkinOfferUIModel? Offer { get; init; }

    /// <summary>Where it is won, while it is not the player's.</summary>
    public int? GorvashPassIndex { get; init; }
    public int? Trophies { get; init; }

    public bool IsNew { get; init; }

    public int Discount => Offer is null || BuyCost is null ? 0 : Discounts.Percent(BuyCost.Amount, Offer.CostBefore);

    public bool HasOfferEnded => Offer?.OfferDuration() <= 0;
}

/// <summary>Skins as the screens tell of them. Which of their own the player has seen is kept on this machine.</summary>
sealed class SkinsUIService(
    SkinSystem skins,
    SkinObtainableService sources,
    GorvashCharacterSystem heroes,
    OffersSystem offers,
    PrizesUIService prizes,
    Preferences preferences)
{
    /// <summary>Those that the player has, or can get now.</summary>
    public SkinSelectionSlotUIModel[] GetSkinSelectionUIModel(string heroId) =>
        [.. skins.FindSkinsByCharacterId(heroId).Where(skin => skins.IsUnlocked(skin.Id) || sources.CanBeObtained(skin)).Select(ModelOf)];

    public SkinSelectionSlotUIModel? GetConfirmSkinModel(string skinId) => skins.FindSkinById(skinId) is { } skin ? ModelOf(skin) : null;

    public string GetSkinName(string skinId) => prizes.Of(Prize.Skin(skinId)).Name;

    public string GetSkinContentInfo(string skinId) => prizes.Of(Prize.Skin(skinId)).Description;

    public bool HasNewSkins(string heroId) => skins.FindSkinsByCharacterId(heroId).Any(IsNew);

    public void SetSkinsAsViewed(string heroId)
    {
        if (!HasNewSkins(heroId)) return;

        foreach (var skin in skins.FindSkinsByCharacterId(heroId).Where(IsNew)) preferences.Set(Seen(skin), true);
        preferences.TrySave();
    }

    static Setting<bool> Seen(GameSkinsStaticModel skin) => new("ALERT_NEW_" + skin.Id, false);

    bool IsNew(GameSkinsStaticModel skin) => !skin.UnlockedByDefault && skins.IsUnlocked(skin.Id) && !preferences.Get(Seen(skin));

    SkinSelectionSlotUIModel ModelOf(GameSkinsStaticModel skin)
    {
        var isOwned = skins.IsUnlocked(skin.Id);
        var model = new SkinSelectionSlotUIModel(skin.Id, GetSkinName(skin.Id), GetSkinContentInfo(skin.Id), LOCKED)
        {
            GorvashPassIndex = isOwned ? null : sources.GetSeasonPassIndex(skin.Id),
            Trophies = isOwned ? null : sources.GetTrophyThreshold(skin.Id),
            IsNew = IsNew(skin),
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
