using Gorvash.Client;
using static Gorvash.Menus.eSkinSelectionSlotState;

namespace Gorvash.Menus;

/// <summary>The skins of one hero. Pressing a skin selects it, or opens the screen where the player can get it.</summary>
sealed class SkinSelectionMenuController(
    SkinsUIService service,
    CharacterUseCases heroes,
    IGorvashSoundService sounds,
    Lazy<LoadingPopupMenuController> loadingPopup,
    Lazy<IPrizePreview> preview,
    Lazy<SeasonPassMenuController> seasonPass,
    Lazy<EloRewardsMenuController> trophyRoad) : GorvashMenuController<SkinSelectionMenuView>(SkinSelectionMenuLayout.Build)
{
    string _heroId = "";

    public void ShowMenu(string heroId)
    {
        _heroId = heroId;
        ShowMenu();
    }

    protected override void SubscribeToEventsInternal()
    {
        On(Menu.SkinClicked, OnSkinClicked);
        On(Menu.OfferEnded, _ => Refresh());
        On<OnOffersRefreshed>(_ => Refresh());
        On<OnSeasonPassRefreshed>(_ => Refresh());
        On<OnCharacterSkinSelected>(selected =>
        {
            Refresh();
            Menu.Celebrate(selected.SkinId);
            sounds.PlaySound(selected.SkinId, eCharacterSound.Emote);
        });
    }

    public override void OnMenuShowStarted() => Refresh();

    public override void OnGainFocus() => Refresh();

    void Refresh() => Menu.SetData(service.GetSkinSelectionUIModel(_heroId));

    void OnSkinClicked(SkinSelectionSlotUIModel skin)
    {
        switch (skin)
        {
            case { State: UNLOCKED }:
                loadingPopup.Value.While(() => heroes.SelectSkinForCharacter(_heroId, skin.Id));
                break;
            case { State: LOCKED, GorvashPassIndex: { } level }:
                UISystem.HideAll(instantly: true).AppendCallback(() => seasonPass.Value.ShowLevel(level));
                break;
            case { State: LOCKED, Trophies: { } count }:
                trophyRoad.Value.ShowThreshold(count);
                break;
            default:
                preview.Value.ShowSkin(skin.Id);
                break;
        }
    }
}

/// <summary>The skins of the hero that stands in the lobby.</summary>
sealed class SkinsLobbyEntry() : LobbyEntry<SkinSelectionMenuController>(LobbyPlace.Skins)
{
    [Inject] public CharacterSelectedService Selection { private get; init; } = null!;

    public override void Open() => Screen.Value.ShowMenu(Selection.GetCharacterSelected().Id);
}
