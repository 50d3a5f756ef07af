namespace Gorvash.Menus;

/// The player's own profile, from the records at hand.
sealed class UserStatsMenuController(ProfileUIService service) : GorvashMenuController<UserStatsMenuView>(ProfileLayout.Own)
{
    public override void OnMenuShowStarted() => Menu.SetData(service.GetOwnModel());
}

sealed class ProfileLobbyEntry() : LobbyEntry<UserStatsMenuController>(LobbyPlace.Profile);
