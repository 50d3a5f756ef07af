using Gorvash.Client;
using Gorvash.Economy;

namespace Gorvash.Menus;

/// <summary>Friends, their requests, and the rewards for having them. It redraws whenever any of that changes.</summary>
sealed class FriendsMenuController(
    FriendsUIService service,
    FriendsRequestService requests,
    FriendshipRewardsSystem friendshipRewards,
    Lazy<LoadingPopupMenuController> loadingPopup,
    Lazy<UserInfoMenuController> userInfo,
    Lazy<RewardOpeningMenuController> rewardOpening) : GorvashMenuController<FriendsMenuView>(FriendsMenuLayout.Build)
{
    /// <summary>Fetches the list of friends first, and stays closed if that fails. While the host is away, opens at once.</summary>
    public void Open()
    {
        if (service.IsHostAway) ShowWhenPossible();
        else loadingPopup.Value.While(() => requests.RefreshFriends(() => ShowWhenPossible()));
    }

    public override void OnMenuShowStarted()
    {
        Refresh();
        Menu.OpenAt(FriendsMenuView.FriendsTab);
    }

    protected override void SubscribeToEventsInternal()
    {
        On<FriendsChangedEvent>(_ => Refresh());
        On<ServerAwayEvent>(_ => Refresh());
        On(Menu.AddFriends.CopyButton, Copy);
        On(Menu.AddFriends.Invited, Invite);
        On(Menu.ShareClicked, _ => Share());
        On(Menu.AcceptClicked, Accept);
        On(Menu.RejectClicked, asker => Send(() => requests.RejectRequest(asker.FriendID, asker.MessageID, onFailure: Explain)));
        On(Menu.ClaimClicked, ClaimFriendsReward);
        On(Menu.RowPopup.ProfileButton, () => WithTappedFriend(friend => userInfo.Value.ShowMenu(friend.FriendUserID)));
        On(Menu.RowPopup.RemoveButton, () => WithTappedFriend(friend => Send(() => requests.DeleteFriend(friend.FriendID))));
    }

    void Refresh() => Menu.SetData(service.GetFriendsMenuUIModel());

    void Copy()
    {
        service.CopyOwnId();
        Menu.Say("UI_COPIED_TO_CLIPBOARD");
    }

    void Share()
    {
        if (service.ShareFriendLink()) Menu.Say("UI_FRIENDS_SHARED");
    }

    /// <summary>Sends a friend request. If it is refused, the ID stays in its field, so that the player can correct it.</summary>
    void Invite(string id)
    {
        if (UserNameUtils.AreSame(id, service.OwnId)) Menu.Say("UI_FRIENDS_OWN_ID");
        else Send(() => requests.SendRequest(id, () => OnRequestSent(id), Explain));
    }

    /// <summary>Confirms the request. If the other player had already sent one, the two are friends now, and the message says so.</summary>
    void OnRequestSent(string id)
    {
        Menu.AddFriends.Clear();
        if (service.NameOfFriend(id) is { } name) Menu.Welcome(name);
        else Menu.Say("UI_REQUEST_SENT");
    }

    void Accept(FriendRequestUIModel asker) =>
        Send(() => requests.AcceptRequest(asker.FriendID, asker.MessageID, () => Menu.Welcome(asker.FriendName), Explain));

    void ClaimFriendsReward(string id)
    {
        if (friendshipRewards.FindFriendshipRewardById(id) is not { } reward) return;

        Send(() => friendshipRewards.ClaimReward(reward, OnClaimed, Explain));

        void OnClaimed()
        {
            rewardOpening.Value.Show(reward.Prizes());
            Refresh();
        }
    }

    void WithTappedFriend(Action<FriendUIModel> act)
    {
        if (!Menu.RowPopup.IsVisible) return;

        Menu.RowPopup.Hide();
        act(Menu.RowPopup.Model);
    }

    void Send(Action call)
    {
        if (Menu.HasFocus) loadingPopup.Value.While(call);
    }

    void Explain(int errorCode)
    {
        if (errorCode == ErrorCodes.FriendsInvalidUser && service.IsAlone) Menu.Say("UI_FRIENDS_UNKNOWN_ALONE");
        else if (FriendsRequestService.Explanation(errorCode) is { } key) Menu.Say(key);
    }
}

sealed class FriendsLobbyEntry() : LobbyEntry<FriendsMenuController>(LobbyPlace.Friends)
{
    protected override Node[] Alerts => [Badges.Count().When<FriendsAlertIndicatorWidgetCondition>()];

    public override void SubscribeToEvents() => Lobby.On<FriendsChangedEvent>(_ => Lobby.Menu.Node.RefreshAlerts());

    public override void Open() => Screen.Value.Open();
}

/// <summary>Counts the friend requests that wait for an answer.</summary>
sealed class FriendsAlertIndicatorWidgetCondition(FriendsService friends) : IAlertIndicatorCondition
{
    public bool ShouldIndicatorBeVisible => GetAlertAmount() > 0;

    public int GetAlertAmount() => friends.GetFriendsInvitations().Count;
}
