/*
 * Builds the chat screen's nodes, and through `As(out ...)` fills the fields of the view that it
 * creates along with them.
 */
namespace Gorvash.Menus;

static class ChatMenuLayout
{
    const float Width = 1360, LineHeight = 104;

    public static Node Build()
    {
        var view = new ChatMenuView();
        // Both horizontal anchors are .5, so the column is exactly 1360 wide, at full height. The
        // field takes 1360 - 280 = 1080 of it and the button 256, which leaves a gap of 24. The
        // list ends 24 above the field as well.
        var column = Place.Between(.5f, 0, .5f, 1) with { SizeDelta = new(Width, 0) };
        var count = Labels.Blank("Users", Theme.Number, Place.Item(Place.Hug, 48)).As(out view.ConnectedUsers);
        return Frames.Screen(view, "UI_CHAT_TITLE",
            Panels.Chip("icon_friends", count, Place.TopRight(Place.Hug, 80).Inset(Theme.SideMargin, Theme.EndMargin + 8)),
            new Node("Column", column).Holding(
                ChatScrollerController.Layout(Place.Within(new Edges(0, Frames.HeadHeight, 0, Theme.EndMargin + LineHeight + 24)))
                    .As(out view.Scroller),
                Fields.Line("ChatField", Place.BottomLeft(Width - 280, LineHeight).Inset(0, Theme.EndMargin)).As(out view.Field),
                Buttons.Big("Send", "UI_CHAT_SEND", Theme.Gold, Place.BottomRight(256, LineHeight).Inset(0, Theme.EndMargin), Theme.Head)
                    .As(out view.SendButton),
                new Node("Trouble", Place.Bottom(80).Inset(0, 192))
                    .Holding(Panels.Warning(Place.Centre(Place.Hug, 80)).As(out view.Warning))));
    }
}
