namespace Gorvash.Menus;

/// <summary>A player who wants to be a friend, with buttons to accept and to decline.</summary>
sealed class FriendRequestWidget(Action<FriendRequestUIModel> accept, Action<FriendRequestUIModel> reject)
    : FriendsRowWidget<FriendRequestUIModel>
{
    public const float Height = 128;

    [Assigned] internal TextConditionalGradient Name = null!;
    [Assigned] internal Label Elo = null!;
    [Assigned] internal GorvashButton AcceptButton = null!, DeclineButton = null!;

    public static Node Layout(Action<FriendRequestUIModel> accept, Action<FriendRequestUIModel> reject)
    {
        var row = new FriendRequestWidget(accept, reject);
        var aboveTheLip = new Node("Top", Place.Within(new Edges(0, 0, 0, Theme.PanelLip)));
        return Panels.Plate("Request", Theme.Panel, Place.Fill).With(row).Holding(aboveTheLip.Holding(
            FriendWidget.FacePicture(GorvashRankingUISettings.GetRankingPositionUISettings(-1).Face),
            FriendWidget.NameLabel().As(out row.Name),
            Labels.Sentence("Wish", Place.Left(360, 48).Inset(360, 0), Align.Left, key: "UI_FRIENDS_WANTS"),
            FriendWidget.Trophies(Place.Right(150, 48).Inset(288, 0), out row.Elo),
            Buttons.Icon("Decline", "icon_close", Theme.Violet, Place.Right(96, 96).Inset(176, 0)).As(out row.DeclineButton),
            Buttons.Icon("Accept", "icon_check", Theme.Mint, Place.Right(144, 96).Inset(16, 0)).As(out row.AcceptButton)));
    }

    public override void RefreshData()
    {
        Name.SetGradient(Row.FriendName, hasSeasonPass: false);
        Elo.Text = Row.Elo.ToDotSeparated();
    }

    protected override void SubscribeToEventsInternal()
    {
        On(AcceptButton, () => accept(Row));
        On(DeclineButton, () => reject(Row));
    }
}
