using Gorvash.Client.Online;

namespace Gorvash.Menus;

/// The friends who could join the party now.
sealed class FriendInvitePopupController(
    FriendsService friends,
    PartyService party,
    PartyInvitationUseCases invitations,
    Lazy<FriendsMenuController> friendsMenu) : GorvashMenuController<FriendInvitePopupView>(FriendInvitePopupLayout.Build)
{
    public override void OnMenuShowStarted()
    {
        friends.RefreshFriendsOnlineState();
        Refresh();
    }

    protected override void SubscribeToEventsInternal()
    {
        On(Menu.InvitePressed, invitations.SendInvitation);
        On(Menu.AddFriendsButton, () => HideMenu().AppendCallback(() => friendsMenu.Value.Open()));
        On<FriendsChangedEvent>(_ => Refresh());
        On<PartyInvitationsChangedEvent>(_ => Refresh());
        On<PartyChangedEvent>(_ => OnPartyChanged());
    }

    void OnPartyChanged()
    {
        if (party.PlayersInRoomAmount == MatchmakingService.MaxPlayers || !party.MayInvite) HideWhenPossible();
        else Refresh();
    }

    /// A friend who has just come in may not have said so yet.
    void Refresh() => Menu.SetData(new FriendInvitePopupUIModel(
        [
            .. from friend in friends.GetFriends()
               where friend is { IsConnected: true, IsInParty: false } && !party.IsUserInParty(friend.Nick)
               select new FriendInviteUIModel(new FriendUIModel(friend), invitations.CanInvite(friend.Nick)),
        ],
        friends.GetFriends().Count));
}
