using Gorvash.MatchView;

namespace Gorvash.Debug;

/// <summary>Shows the screen that fits the room's state. During a match, it shows a strip with a button to leave.</summary>
sealed class DebugStartPanel : Component
{
    const int OverTheHud = 60;

    [Inject] readonly DebugRoom _room = null!;
    [Inject] readonly UIConnect _connect = null!;
    [Inject] readonly UIRoom _roomScreen = null!;
    [Inject] readonly SimulationRunner _runner = null!;

    Node _screens = null!;
    Gui _stage = null!, _overlay = null!;

    /// <summary>The name of the screen that is shown. Null during the match.</summary>
    public string? ScreenOnTop => _room.State switch
    {
        DebugRoomState.Disconnected or DebugRoomState.Connecting => nameof(UIConnect),
        DebugRoomState.InRoom or DebugRoomState.Starting => nameof(UIRoom),
        _ => null,
    };

    /// <summary>Whether the panel is waiting for the relay.</summary>
    public bool IsWaiting => _room.State is DebugRoomState.Connecting or DebugRoomState.Starting;

    protected override void OnCreated()
    {
        var stage = Panels.Stage("Stage");
        _screens = Node.Add(new Node("Screens") { new Canvas(layer: OverTheHud), new PointerShield(), Backdrops.Violet(), stage });
        _stage = new Gui(stage, new GuiStyle(fontSize: 30, toggleSize: 12));
        _overlay = new Gui(Node.Add(new Node("Overlay") { new Canvas(layer: OverTheHud) }), new GuiStyle(fontSize: 22, toggleSize: 8));
    }

    protected override void OnUpdate()
    {
        _room.Tick(Clock.RealDelta);

        _screens.Active = ScreenOnTop is not null;
        _stage.Draw(DrawScreen);
        _overlay.Draw(DrawOverlay);
    }

    void DrawScreen(Gui gui)
    {
        if (ScreenOnTop is not { } screen) return;

        gui.Put("Title", () => Labels.Blank("Title", Theme.Title, Place.At(Theme.SideMargin, 36, 700, 96), Align.Left))
            .Require<Label>().Text = "Debug match";
        gui.Put("Trouble", () => Labels.Blank("Trouble", Theme.Number, Place.At(700, 52, 1172, 64), Align.Right, Theme.Coins))
            .Require<Label>().Text = _room.Trouble;

        if (screen == nameof(UIConnect)) _connect.Draw(gui);
        else _roomScreen.Draw(gui);
    }

    /// <summary>Draws the strip with the button to leave the match, unless a menu is open, such as the shop or the ranking.</summary>
    void DrawOverlay(Gui gui)
    {
        if (_room.State != DebugRoomState.Playing || Tree.Running<GameplayMenu>().Any(menu => menu.IsShown)) return;

        var place = Place.TopRight(440, 56).Inset(Theme.SideMargin, 160);
        using var strip = gui.Inside("Strip", () => GuiStyle.Plate(place).With(new HorizontalLayout(16) { Padding = new Edges(16, 0) }));
        gui.Label($"Tick {_runner.Game.Verified.Number}, {_room.Players.Count} in the room");
        if (gui.Button("Leave", width: 110)) _room.Leave();
    }
}
