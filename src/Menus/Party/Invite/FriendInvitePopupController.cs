using Gorvash.Client;

namespace Gorvash.Menus;

/// <summary>The friends who could join the party now.</summary>
sealed class FriendInvitePopupController(
    FriendsService friends,
    PartyService party,
    PartyUIService partyUI,
    PartyInvitationUseCases invitations,
    ChatService chat,
    CoreServerSettings server,
    KnownNames names,
    Lazy<FriendsMenuController> friendsMenu) : GorvashMenuController<FriendInvitePopup>(FriendInvitePopupLayout.Build)
{
    int _members;

    public override void OnMenuShowStarted()
    {
        _members = party.PlayersInRoomAmount;
        friends.RefreshFriendsOnlineState();
        Refresh();
    }

    protected override void SubscribeToEventsInternal()
    {
        On(Menu.InvitePressed, invitations.SendInvitation);
        On(Menu.AddFriendsButton, () => HideMenu().AppendCallback(() => friendsMenu.Value.Open()));
        On<FriendsChangedEvent>(_ => Refresh());
        On<ServerAwayEvent>(_ => Refresh());
        On<PartyInvitationsChangedEvent>(_ => Refresh());
        On<PartyChangedEvent>(_ => OnPartyChanged());
    }

    /// <summary>
    /// Updates the popup, or closes it: if the party is full, or the player can't invite, or the last free friend has joined.
    /// </summary>
    void OnPartyChanged()
    {
        var hasGrown = party.PlayersInRoomAmount > Math.Max(_members, 1);
        _members = party.PlayersInRoomAmount;
        if (_members == MatchmakingService.MaxPlayers || !party.MayInvite || (hasGrown && !partyUI.FreeFriends.Any())) HideWhenPossible();
        else Refresh();
    }

    void Refresh()
    {
        var rows = partyUI.FreeFriends
            .Select(friend => new FriendInviteUIModel(new FriendUIModel(friend, names), invitations.CanInvite(friend.Nick)));
        Menu.SetData(new FriendInvitePopupUIModel([.. rows], friends.GetFriends().Count)
        {
            IsAlone = server.IsForOneOnly,
            IsHostAway = chat.IsServerAway,
        });
    }
}
