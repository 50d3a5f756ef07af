using Gorvash.Client.Kernel;
using Gorvash.Client;
using static Gorvash.Menus.eSkinSelectionSlotState;

namespace Gorvash.Menus;

/// Skins as the screens tell of them. Which of their own the player has seen is kept on this machine.
sealed class SkinsUIService(
    SkinSystem skins,
    SkinObtainableService sources,
    GorvashCharacterSystem heroes,
    OffersSystem offers,
    Preferences preferences,
    Texts texts)
{
    /// Those that the player has, or can get now.
    public SkinUIModel[] GetSkinsOf(string heroId) =>
        [.. skins.FindSkinsByCharacterId(heroId).Where(skin => skins.IsUnlocked(skin.Id) || sources.CanBeObtained(skin)).Select(ModelOf)];

    public SkinUIModel? GetSkin(string skinId) => skins.FindSkinById(skinId) is { } skin ? ModelOf(skin) : null;

    public string GetSkinName(string skinId) => texts.In("SKINS").Get($"{skinId.ToUpperInvariant()}_NAME");

    /// A skin without a story of its own tells its hero's.
    public string GetSkinContentInfo(string skinId) => skins.FindSkinById(skinId) switch
    {
        { ContentLocalizationKey: { Length: > 0 } key } => texts.In("SKINS").Get(key),
        { CharacterId: { } heroId } => texts.In("CHARACTERS").Get($"{heroId}_LORE"),
        _ => "",
    };

    public bool HasNewSkins(string heroId) => skins.FindSkinsByCharacterId(heroId).Any(IsNew);

    public void SetSkinsAsViewed(string heroId)
    {
        if (!HasNewSkins(heroId)) return;

        foreach (var skin in skins.FindSkinsByCharacterId(heroId).Where(IsNew)) preferences.Set(Seen(skin), true);
        preferences.TrySave();
    }

    static Setting<bool> Seen(GameSkinsStaticModel skin) => new("ALERT_NEW_" + skin.Id, false);

    bool IsNew(GameSkinsStaticModel skin) => !skin.UnlockedByDefault && skins.IsUnlocked(skin.Id) && !preferences.Get(Seen(skin));

    SkinUIModel ModelOf(GameSkinsStaticModel skin)
    {
        var isOwned = skins.IsUnlocked(skin.Id);
        var model = new SkinUIModel(skin.Id, GetSkinName(skin.Id), GetSkinContentInfo(skin.Id), LOCKED)
        {
            PassLevel = isOwned ? null : sources.GetSeasonPassIndex(skin.Id),
            Trophies = isOwned ? null : sources.GetTrophyThreshold(skin.Id),
            IsNew = IsNew(skin),
        };

        if (heroes.FindCharacterById(skin.CharacterId)?.Model is not { IsUnlocked: true } hero) return model with { State = PREVIEW };
        if (isOwned) return model with { State = hero.SelectedSkin == skin.Id ? SELECTED : UNLOCKED };
        if (sources.FindOfferAlone(skin.Id) is { } offer)
        {
            var terms = new SkinOfferUIModel(offer.Id, offer.CostWithoutDiscount, () => offers.TimeLeft(offer));
            return model with { State = OFFER, Price = new BasicResourceUIModel(eResource.GEMS, offer.Cost), Offer = terms };
        }

        return skin.Cost > 0 ? model with { State = PURCHASABLE, Price = new BasicResourceUIModel(skin.Resource ?? "", skin.Cost) } : model;
    }
}
