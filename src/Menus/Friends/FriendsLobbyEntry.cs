/*
 * Puts the entry that opens the friends menu into the lobby, with a badge that depends on the
 * number of invitations and is refreshed whenever the friends change.
 */
using Gorvash.Client;

namespace Gorvash.Menus;

sealed class FriendsLobbyEntry() : LobbyEntry<FriendsMenuController>(LobbyPlace.Friends)
{
    protected override Node[] Alerts => [Badges.Count().When<FriendsAlertIndicatorWidgetCondition>()];

    public override void SubscribeToEvents() => Lobby.On<FriendsChangedEvent>(_ => Lobby.Menu.Node.RefreshAlerts());

    public override void Open() => Screen.Value.Open();
}

/// Requests that wait for an answer.
sealed class FriendsAlertIndicatorWidgetCondition(FriendsService friends) : IAlertIndicatorCondition
{
    public bool ShouldIndicatorBeVisible => GetAlertAmount() > 0;

    public int GetAlertAmount() => friends.GetFriendsInvitations().Count;
}
