using Gorvash.Client;

namespace Gorvash.Menus;

/// <summary>The player's own profile. It needs no server call.</summary>
sealed class UserStatsMenuController(UserStatsMenuUIService service) : GorvashMenuController<UserStatsMenuView>(ProfileLayout.Own)
{
    public override void OnMenuShowStarted() => Menu.SetData(service.GetUserStats());
}

sealed class ProfileLobbyEntry() : LobbyEntry<UserStatsMenuController>(LobbyPlace.Profile);

/// <summary>Any player's profile. It is empty until the server has answered, and closes if that fails.</summary>
sealed class UserInfoMenuController(
    UserStatsMenuUIService service, UserInspectService inspection, Lazy<LoadingPopupMenuController> loadingPopup)
    : GorvashMenuController<UserInfoMenuView>(ProfileLayout.Anybody)
{
    string _userId = "";

    public Sequence ShowMenu(string userId)
    {
        _userId = userId;
        return ShowMenu();
    }

    public override void OnMenuShowStarted() => Menu.Clear();

    protected override void PostShow() => loadingPopup.Value.While(() =>
        inspection.Inspect(_userId, player => Menu.SetData(service.GetProfileUIModel(player)), _ => HideWhenPossible()));
}
