namespace Gorvash.Menus;

/// <summary>Tells a player whose server accepts no others how to play together, with the two command lines to copy.</summary>
sealed class AloneWidget : BaseWidget
{
    public const float Height = 400;

    const string HostLine = "./play --host 0.0.0.0";

    /// <summary>Where guests will find this machine. For networks that can't resolve its name, the host's game prints addresses.</summary>
    public static readonly string GuestAddress = $"http://{Environment.MachineName}:8470/";

    static readonly string GuestLine = $"./play --server {GuestAddress}";

    [Inject] readonly Clipboard _clipboard = null!;
    [Inject] readonly Texts _texts = null!;
    [Assigned] internal GorvashButton CopyHostLine = null!, CopyGuestLine = null!;
    [Assigned] internal WarningMessageWidget Message = null!;

    /// <summary>Builds the widget, which has to be at least 1100 wide.</summary>
    public static Node Layout(Place place)
    {
        var alone = new AloneWidget();
        return Panels.Plate("Alone", Theme.Deep, place).With(alone).Holding(
            Labels.Plain("UI_ALONE_TITLE", Theme.Head, Place.Top(64).Inset(0, 20)),
            Labels.Sentence("How", Place.TopCentre(1040, 76).Inset(0, 88), key: "UI_ALONE"),
            Line("HostLine", "UI_ALONE_HOST", HostLine, top: 176, out alone.CopyHostLine),
            Line("GuestLine", "UI_ALONE_GUEST", GuestLine, top: 280, out alone.CopyGuestLine),
            new Node("Said", Place.Centre(800, 80)) { Panels.Warning(Place.Centre(Place.Hug, 80)).As(out alone.Message) });
    }

    protected override void SubscribeToEventsInternal()
    {
        On(CopyHostLine, () => Copy(HostLine));
        On(CopyGuestLine, () => Copy(GuestLine));
    }

    static Node Line(string name, string whoKey, string command, float top, out GorvashButton copy)
    {
        var words = Labels.Sentence("Command", Place.Within(new Edges(232, 0, 136, 0)), Align.Left);
        words.Require<Label>().Text = command;
        return Panels.Plate(name, Theme.Well, Place.Top(96).Inset(0, top) with { SizeDelta = new(-48, 96) }).Holding(
            Labels.Plain(whoKey, Theme.Label, Place.Left(200, 48).Inset(24, 0), Align.Left, Theme.Secondary),
            words,
            Buttons.Icon("Copy" + name, "icon_copy", Theme.Violet, Place.Right(120, 96)).As(out copy));
    }

    void Copy(string line)
    {
        _clipboard.Text = line;
        Message.Show(_texts.Get("UI_COPIED_TO_CLIPBOARD"));
    }
}
