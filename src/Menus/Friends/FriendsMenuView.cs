using R3;

namespace Gorvash.Menus;

sealed class FriendsMenuView : GorvashMenuView
{
    public const int FriendsTab = 0, RequestsTab = 1;

    static readonly FriendsNotice NoRequests = new("icon_add_friend", "UI_FRIENDS_NO_REQUESTS_TITLE", "UI_FRIENDS_NO_REQUESTS");

    [Assigned] internal GorvashTabButtonsGroup Tabs = null!;
    [Assigned] internal Node FriendsPage = null!;
    [Assigned] internal WidgetList<FriendsRow> Friends = null!, Requests = null!;
    [Assigned] internal RewardPointerWidget RewardPointer = null!;
    [Assigned] internal FriendRowPopupWidget RowPopup = null!;
    [Assigned] internal AddFriendsWidget AddFriends = null!;
    [Assigned] internal Label FriendsCount = null!;
    [Assigned] internal AlertIndicatorWidget RequestsAlert = null!;
    [Assigned] internal WarningMessageWidget Message = null!;

    public Subject<string> ClaimClicked { get; } = new();
    public Subject<FriendRequestUIModel> AcceptClicked { get; } = new();
    public Subject<FriendRequestUIModel> RejectClicked { get; } = new();
    public Subject<Unit> ShareClicked { get; } = new();

    public void SetData(FriendsMenuUIModel model)
    {
        var rows = model.FriendsListUIModel.Rows();
        Friends.Show(rows);
        RewardPointer.SetData(rows);
        Requests.Show(model.RequestsAmount > 0 ? model.FriendRequestModels : [NoRequests]);
        RequestsAlert.Show(new Alert(model.RequestsAmount > 0, model.RequestsAmount));
        FriendsCount.Text = $"({model.CurrentFriends}/{FriendsMenuUIModel.MaxFriends})";
        AddFriends.SetData(model.UserID, model.HasSeasonPass);

        // The row that the popup points at may have moved.
        RowPopup.Hide();
    }

    public void OpenAt(int tab)
    {
        Tabs.SelectInstantly(tab);
        ShowPage(tab);
        Friends.List.View.Offset = 0;
        AddFriends.Clear();
        RowPopup.HideInstantly();
    }

    public void Say(string textKey) => Message.Show(Texts.Get(textKey));

    public void Welcome(string name) => Message.Show(Texts.Get("UI_FRIENDS_NEW", name));

    protected override void SubscribeToEventsInternal()
    {
        On(Tabs.onTabSelected, ShowPage);
        On(AddFriends.ShareButton, () => ShareClicked.OnNext(default));
    }

    void ShowPage(int tab)
    {
        FriendsPage.Active = tab == FriendsTab;
        Requests.Node.Active = tab == RequestsTab;
    }
}
