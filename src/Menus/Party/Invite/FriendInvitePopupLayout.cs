namespace Gorvash.Menus;

static class FriendInvitePopupLayout
{
    public static Node Build()
    {
        var view = new FriendInvitePopup();
        var row = new CellKind(() => FriendInviteWidget.Layout(view.InvitePressed.OnNext), FriendWidget.Height);
        view.Rows = new(_ => row);
        return Frames.Popup(view, "UI_PARTY_INVITE_TITLE", Place.Centre(1200, 800),
            Panels.Plate("Well", Theme.Well, Place.Within(new Edges(0, 8, 0, 128))).Holding(
                view.Rows.In("Friends", Axis.Vertical, Place.Fill, gap: 12),
                Notice("icon_moon", "UI_PARTY_NOBODY_ONLINE").As(out view.NoOnlineFriendsContent),
                Notice("icon_moon", "UI_PARTY_HOST_AWAY").As(out view.HostAway),
                Notice("icon_friends", "UI_PARTY_NO_FRIENDS").As(out view.NoFriendsContent),
                AloneWidget.Layout(Place.Within(new Edges(16, 24, 16, 24))).As(out view.Alone)),
            Buttons.Text("AddFriends", "UI_PARTY_ADD_FRIENDS", Theme.Violet, Place.BottomCentre(400, 96), "icon_add_friend", Theme.Number)
                .As(out view.AddFriendsButton));
    }

    static Node Notice(string icon, string key) => new Node("Notice").Holding(
        Pictures.Named(icon, Place.Centre(176, 176).Moved(0, 88)).With(new Swaying(2.4f) { Up = 6 }),
        Labels.Sentence("Why", Place.Centre(840, 144).Moved(0, -96), style: Theme.Message, key: key));
}
