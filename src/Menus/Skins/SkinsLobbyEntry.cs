using Gorvash.Client;

namespace Gorvash.Menus;

/// The skins of the hero that stands in the lobby.
sealed class SkinsLobbyEntry() : LobbyEntry<SkinSelectionMenuController>(LobbyPlace.Skins)
{
    public required CharacterSelectedService Selection { private get; init; }

    protected override Node[] Alerts => [Badges.Dot().When<NewSkinsCondition>()];

    public override void Open() => Screen.Value.ShowMenu(Selection.GetCharacterSelected().Id);
}

sealed class NewSkinsCondition(SkinsUIService skins, CharacterSelectedService selection) : IAlertIndicatorCondition
{
    public bool ShouldIndicatorBeVisible => skins.HasNewSkins(selection.GetCharacterSelected().Id);
}
