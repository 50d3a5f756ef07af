/*
 * Keeps the shown messages as cells, in the order in which they are given, and draws them through
 * a WidgetList. SetData starts over with a channel's history, and AddMessage appends to it. Both
 * turn messages into cells with CellOf, which decides side and colour, and then call Show, which
 * redraws the list and scrolls if asked.
 */
namespace Gorvash.Menus;

/// <summary>The list of a channel's messages, with the newest at the bottom. Each sender has a colour.</summary>
sealed class ChatScrollerController : BaseWidget
{
    static Colour OwnColour => Theme.Gilded.Top;
    static readonly Colour[] OtherColours = [Theme.Gain, Theme.Sky, Colour.Rgb(0xFF9BD2), Theme.Coins];
    static readonly Func<Node> OwnCell = () => ChatMessageWidget.Layout(isOwn: true);
    static readonly Func<Node> OtherCell = () => ChatMessageWidget.Layout(isOwn: false);

    [Assigned] internal Node Silence = null!;

    /// <summary>
    /// The cell's owner picks the layout, and its precomputed height gives the size.
    /// </summary>
    readonly WidgetList<ChatCell> _list = new(cell => new CellKind(cell.IsOwn ? OwnCell : OtherCell, cell.Height));
    readonly List<ChatCell> _cells = [];
    readonly Dictionary<string, Colour> _colours = [];
    string _myUserName = "";

    public static Node Layout(Place place)
    {
        var scroller = new ChatScrollerController();
        return Panels.Plate("Talk", Theme.Glass, place).With(scroller).Holding(
            Panels.Column("Silence", Place.Centre(600, 280), align: Align.Centre).As(out scroller.Silence).Holding(
                Pictures.Icon("icon_chat", 144),
                Labels.Plain("UI_CHAT_EMPTY", Theme.Head, Place.Item(600, 64), colour: Theme.Secondary)),
            scroller._list.In("Messages", Axis.Vertical, Place.Within(new Edges(8, 4)), gap: 20));
    }

    public void SetData(string myUserName, IEnumerable<ChatMessageUIModel> messages)
    {
        _myUserName = myUserName;
        // Must precede the cells, since CellOf deals the colours anew while they are created.
        _colours.Clear();
        _cells.Clear();
        _cells.AddRange(messages.Select(CellOf));
        Show(toTheEnd: true);
    }

    /// <summary>Adds a message, and scrolls to it unless the player is reading older messages. The player's own always scrolls.</summary>
    public void AddMessage(ChatMessageUIModel message)
    {
        // Must be read before the message is added. With 10 cells the last index is 9, so the
        // player is at the end if cell 9 is in sight; after adding, the same test would ask for
        // cell 10.
        var wasAtTheEnd = _list.List.LastInSight >= _cells.Count - 1;
        _cells.Add(CellOf(message));
        Show(toTheEnd: wasAtTheEnd || _cells[^1].IsOwn);
    }

    void Show(bool toTheEnd)
    {
        // The hint about an empty chat shows only while there is no message.
        Silence.Active = _cells.Count == 0;
        _list.Show(_cells);
        if (!toTheEnd) return;

        // MaxOffset depends on the laid out content, so the layout is rebuilt before it is read.
        // Otherwise the list could stop short of the new message.
        Layouts.RebuildAround(_list.Node);
        _list.List.View.Offset = _list.List.View.MaxOffset;
    }

    ChatCell CellOf(ChatMessageUIModel message)
    {
        if (message.UserName == _myUserName) return new ChatCell(message, IsOwn: true, OwnColour);

        // A known sender keeps the first colour. New ones take the colours in turn, so with 4
        // colours the fifth sender gets the first one again (4 % 4 = 0).
        _colours.TryAdd(message.UserName, OtherColours[_colours.Count % OtherColours.Length]);
        return new ChatCell(message, IsOwn: false, _colours[message.UserName]);
    }
}
