namespace Gorvash.Menus;

/// <summary>The base of widgets that each show one kind of `FriendsRow`.</summary>
abstract class FriendsRowWidget<TRow> : PooledWidget<FriendsRow> where TRow : FriendsRow
{
    [Inject] protected Texts Texts { get; private set; } = null!;

    public TRow Row => (TRow)Model;
}

sealed class FriendsHeadingWidget : FriendsRowWidget<FriendsHeading>
{
    public const float Height = 40;

    [Assigned] internal Label Title = null!;
    [Assigned] internal Image Line = null!;

    public static Node Layout()
    {
        var heading = new FriendsHeadingWidget();
        return new Node("Heading") { heading }.Holding(Panels.Row("Words", Place.Within(new Edges(8, 0))).Holding(
            Labels.Blank("Title", Theme.Label, Place.Item(Place.Hug, Height)).As(out heading.Title),
            new Node("Line", Place.Item(0, 3).Flexible()) { new Image(Colour.White).As(out heading.Line) }));
    }

    public override void RefreshData()
    {
        Title.Text = Texts.Get(Row.IsOnline ? "UI_ONLINE" : "UI_OFFLINE");
        Title.Colour = Row.IsOnline ? Theme.Gain : Theme.Secondary;
        Line.Colour = Title.Colour.WithAlpha(.3f);
    }
}

sealed class FriendsAloneWidget : FriendsRowWidget<FriendsAlone>
{
    public static Node Layout() => new("Alone") { new FriendsAloneWidget(), AloneWidget.Layout(Place.Fill) };

    public override void RefreshData() { }
}

/// <summary>Shows a message, for example why the list is empty. Most messages have a button that shares the player's ID.</summary>
sealed class FriendsNoticeWidget(Action share) : FriendsRowWidget<FriendsNotice>
{
    public const float Height = 288;

    [Assigned] internal IconWidget Icon = null!;
    [Assigned] internal Label Title = null!, Message = null!;
    [Assigned] internal GorvashButton Share = null!;

    public static Node Layout(Action share)
    {
        var notice = new FriendsNoticeWidget(share);
        return Panels.Plate("Notice", Theme.Deep, Place.Fill).With(notice).Holding(
            Pictures.Named(null, Place.Left(192, 192).Inset(40, 0)).With(new Swaying(2.4f) { Up = 5 }).As(out notice.Icon),
            Labels.Blank("Title", Theme.Head, Place.At(264, 56, 600, 64), Align.Left).As(out notice.Title),
            Labels.Sentence("Message", Place.At(264, 128, 600, 120), Align.TopLeft).As(out notice.Message),
            ShareButton.Layout(Place.Right(256, 96).Inset(40, 0)).As(out notice.Share));
    }

    public override void RefreshData()
    {
        Icon.Load(Row.Icon);
        Title.Text = Texts.Get(Row.TitleKey);
        Message.Text = Texts.Get(Row.MessageKey);
        Share.Node.Active = Row.OffersToShare;
    }

    protected override void SubscribeToEventsInternal() => On(Share, share);
}
