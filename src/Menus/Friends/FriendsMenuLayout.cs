/*
 * Builds the friends screen: two lists in the same place, the tabs above them, and a side panel
 * for adding friends. `Build` creates the view first, and the layout then stores its nodes in the
 * view's fields. Clicks in the rows are pushed into the view's `...Clicked` members, to which the
 * controller subscribes, so the rows don't know the controller. The order of the steps matters,
 * because some nodes need parts of the view that earlier steps have set.
 */
namespace Gorvash.Menus;

static class FriendsMenuLayout
{
    /// <summary>
    /// `ListRight` is the distance from the screen's right edge to the rows: the margin, the side
    /// panel and a gap. It changes along with `SideWidth`.
    /// </summary>
    const float SideWidth = 592, ListRight = Theme.SideMargin + SideWidth + Theme.GapBetweenGroups, RowGap = 12;

    /// <summary>
    /// The place of both lists. It reaches 16 units beyond their rows on each side, because a list has that much padding.
    /// </summary>
    static readonly Place ListPlace = Place.Within(new Edges(Theme.SideMargin - 16, 148, ListRight - 16, 0));

    public static Node Build()
    {
        var view = new FriendsMenuView();
        var kindOf = RowKinds(view);
        // Both lists must exist before the screen is put together, because the calls below lay
        // them out and the reward pointer takes the friends list.
        view.Friends = new WidgetList<FriendsRow>(kindOf);
        view.Requests = new WidgetList<FriendsRow>(kindOf);
        return Frames.Screen(view, "UI_FRIENDS",
                new Node("FriendsPage", ListPlace).As(out view.FriendsPage).Holding(
                    view.Friends.In("FriendsList", Axis.Vertical, Place.Fill, RowGap),
                    RewardPointerWidget.Layout(view.Friends, Place.BottomCentre(168, 96).Inset(120, 32)).As(out view.RewardPointer)),
                view.Requests.In("RequestsList", Axis.Vertical, ListPlace, RowGap),
                TabsRow(view),
                SidePanel().With(new Arrival(right: 120)).As(out view.AddFriends))
            .Holding(
                FriendRowPopupWidget.Layout().As(out view.RowPopup),
                new Node("Message", Place.TopRight(SideWidth, 80).Inset(Theme.SideMargin, 400))
                    .Holding(Panels.Warning(Place.Centre(Place.Hug, 80)).As(out view.Message)));
    }

    /// <summary>
    /// Returns a function that picks the layout and height of a row by its type. The kinds are
    /// created once, outside that function, so rows of one type share one kind, in both lists.
    /// </summary>
    static Func<FriendsRow, CellKind> RowKinds(FriendsMenuView view)
    {
        var heading = new CellKind(FriendsHeadingWidget.Layout, FriendsHeadingWidget.Height);
        // `view.RowPopup` is assigned only later in `Build`, so it is read inside the lambda, when
        // a row is built, and not here.
        var friend = new CellKind(() => FriendWidget.Layout(Place.Fill, view.RowPopup.ShowAt), FriendWidget.Height);
        var reward = new CellKind(() => FriendsRewardWidget.Layout(view.ClaimClicked.OnNext), FriendsRewardWidget.Height);
        var alone = new CellKind(FriendsAloneWidget.Layout, AloneWidget.Height);
        // The click carries no data, so a default value is sent just to raise it.
        var notice = new CellKind(() => FriendsNoticeWidget.Layout(() => view.ShareClicked.OnNext(default)), FriendsNoticeWidget.Height);
        var request = new CellKind(
            () => FriendRequestWidget.Layout(view.AcceptClicked.OnNext, view.RejectClicked.OnNext), FriendRequestWidget.Height);
        // A new type of row needs its own case, or else it is drawn as a notice.
        return row => row switch
        {
            FriendsHeading => heading,
            FriendUIModel => friend,
            FriendsRewardUIModel => reward,
            FriendRequestUIModel => request,
            FriendsAlone => alone,
            _ => notice,
        };
    }

    static Node TabsRow(FriendsMenuView view)
    {
        var friends = Tabs.Tab("FriendsTab", "icon_friends", "UI_FRIENDS", width: 368, style: Theme.Number);
        // Looks the node up by its name within the tab, so this depends on `Tabs.Tab` having a
        // descendant called "Content".
        friends.FindDescendant("Content")!.Add(
            Labels.Blank("Count", Theme.Small, Place.Item(Place.Hug, 48), colour: Theme.Secondary).As(out view.FriendsCount));
        var requests = Tabs.Tab("RequestsTab", "icon_add_friend", "UI_FRIENDS_REQUESTS", style: Theme.Number)
            .Holding(Badges.Count().AsAlert().As(out view.RequestsAlert));
        // Inset by `ListRight`, so that the tabs end where the rows of the lists end.
        return Tabs.Row(Place.TopRight(Place.Hug, 96).Inset(ListRight, Theme.EndMargin), friends, requests).As(out view.Tabs);
    }

    static Node SidePanel()
    {
        // Created first, so that the `As` calls below can store the fields and buttons in it.
        var add = new AddFriendsWidget();
        var place = Place.TopRight(SideWidth, 1000).Inset(Theme.SideMargin, Theme.EndMargin);
        // The children are placed relative to the panel. A full row starts at 32 and is 528 wide,
        // which leaves 32 of the 592 on the right. The two buttons share that row: 256, a gap of
        // 16, and 256.
        return Panels.Plate("AddFriends", Theme.Panel, place).With(add).Holding(
            Pictures.Named("friends_night", Place.At(16, 16, 560, 424)).Holding(
                Hero("HERO_DUZI", 112, 372, size: 320),
                Hero("HERO_ZOVODO", 440, 372, size: 264),
                Hero("HERO_RIDADEZ", 276, 400, size: 352)),
            Labels.Plain("UI_FRIENDS_YOUR_ID", Theme.Label, Place.At(32, 456, 120, 64), Align.Left, Theme.Secondary),
            Labels.PlayerName(Theme.Head, Place.At(152, 456, 408, 64), Align.Right).As(out add.OwnId),
            Buttons.Text("Copy", "UI_FRIENDS_COPY", Theme.Violet, Place.At(32, 532, 256, 96), "icon_copy", Theme.Number)
                .As(out add.CopyButton),
            ShareButton.Layout(Place.At(304, 532, 256, 96)).As(out add.ShareButton),
            new Node("Line", Place.At(32, 662, 528, 3)) { new Image(Theme.Secondary.WithAlpha(.2f)) },
            Labels.Plain("UI_FRIENDS_ADD", Theme.Label, Place.At(32, 680, 264, 48), Align.Left, Theme.Secondary),
            Labels.Plain("UI_FRIENDS_NEEDS_ID", Theme.Small, Place.At(300, 680, 260, 48), Align.Right).As(out add.WhyOff),
            Fields.Line("FriendId", Place.At(32, 736, 528, 84)).As(out add.Field),
            Buttons.Text("Invite", "UI_FRIENDS_INVITE", Theme.Gold, Place.At(32, 844, 528, 128), "icon_add_friend", Theme.Title)
                .As(out add.InviteButton));
    }

    /// <summary>Builds a hero whose feet are at this point of the picture.</summary>
    static Node Hero(string id, float x, float y, float size)
    {
        // The share of the square's height that lies above the feet.
        const float FeetFromTop = .93f;

        // Turns the point of the feet into the square's top left corner. For 112, 372 and size
        // 320, that is 112 - 160 = -48 and 372 - 297.6 = 74.4.
        return CharacterDisplayerView.Create(Place.At(x - size / 2, y - size * FeetFromTop, size, size), ToyFraming.Whole)
            .With(new Posing(id));
    }

    /// <summary>
    /// Chooses the hero when the component is created, through the displayer on the same node, so
    /// the layout needs no field for it.
    /// </summary>
    sealed class Posing(string heroId) : Component
    {
        protected override void OnCreated() => Node.Require<CharacterDisplayerView>().Show(heroId);
    }
}

/// <summary>The button that shares the player's ID. It is the same on every desktop system, so it needs no class of its own.</summary>
static class ShareButton
{
    /// <summary>
    /// Only the place varies. The caller keeps the button with `As` to react to its clicks.
    /// </summary>
    public static Node Layout(Place place) => Buttons.Text("Share", "UI_SHARE", Theme.Violet, place, "icon_share", Theme.Number);
}
