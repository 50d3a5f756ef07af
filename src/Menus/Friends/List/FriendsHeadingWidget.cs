namespace Gorvash.Menus;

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
