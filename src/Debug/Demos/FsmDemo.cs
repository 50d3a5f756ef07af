using System.Numerics;
using Autofac;
using Gorvash.Engine.World;

namespace Gorvash.Debug;

/// <summary>A sample that opens only under --dev.</summary>
public interface IDebugSample : ISample;

/// <summary>Two state machines, a main one and its child, take turns at moving a cube. Their graphs are in content/graphs/demo.</summary>
sealed class FsmDemo : IDebugSample
{
    static readonly Model Cube = new(model => model.Add(
        Make.Box(2, 2, 2, radius: .22f, steps: 3).Paint("#FFF3DC"),
        Make.Ball(.17f, .28f, .08f).Move(-.4f, .2f, -1).Paint("#1B1233"),
        Make.Ball(.17f, .28f, .08f).Move(.4f, .2f, -1).Paint("#1B1233")));

    static readonly Model Plinth = new(model => model.Add(
        Make.Box(3.2f, .3f, 3.2f, radius: .12f).Paint("#5A4AA6"),
        Make.Box(3.2f, .3f, 3.2f, radius: .12f).Turn(0, 45).Move(0, -.05f, 0).Paint("#4A3A88")));

    static readonly Model Ripple = new(model => model.Add(Make.Hoop(1, .015f, .03f, "#8D7BF0", sides: 64)));

    public string Name => "fsm";

    public float ShotAfter => 1.25f;

    public void Install(ContainerBuilder builder) => builder.RegisterModule(new DemoGraphsModule(typeof(FsmDemo).Assembly));

    public void Build(Scene scene)
    {
        var camera = new Camera { FieldOfView = 26, Background = Theme.Night, Vignette = .5f };
        scene.Add(new Node("Camera") { camera });
        camera.Aim(new Vector3(0, 1, 0), pitch: 22, distance: 17);

        var paint = new Material { TintColor = Theme.Coins, TintAmount = .55f };
        var cube = scene.Add(new Node("Cube") { new ModelRenderer(Cube) { Material = paint } });
        cube.LocalPosition = new Vector3(0, 2, 0);
        scene.Add(new Node("Plinth") { new ModelRenderer(Plinth), new ObjectRotate(new Vector3(0, 12, 0), inWorldSpace: true) });

        var ripple = scene.Add(new Node("Ripple") { new ModelRenderer(Ripple), new ObjectScale(new Vector3(1.1f, 0, 1.1f)) });
        scene.Root.Sequence().AppendInterval(2).AppendCallback(() => Restart(ripple)).Looped(-1);

        var root = new Fsm(FSMDemoController.Main);
        var child = new Fsm(FSMDemoController.Lower);
        scene.Add(new Node("Main") { root, new FSMDemoController(root, child, cube), new Node("Child") { child } });
        scene.Add(new Node("Legend") { new Canvas(), Border(), new Node("Panels") { new FsmLegend(root, child) } });
        scene.Add(DemoBar.Build("DEMO_FSM", "DEMO_FSM_HINT"));
    }

    static void Restart(Node ripple)
    {
        ripple.Active = false;
        ripple.Active = true;
    }

    static Node Border()
    {
        var eyes = new Image(null, new Colour(1, 1, 1, .08f)) { TileGap = new Vector2(60, 100), TileOffset = Vector2.Zero };
        var place = Place.Bottom(60).Moved(0, 32);
        return new Node("Border", place) { eyes, new IconWidget("eyes"), new OffsetMaterial(eyes, new Vector2(.3f, 0)) };
    }
}

/// <summary>Ticks the demo's state machines, and sends them clicks of the three mouse buttons as events.</summary>
sealed class FSMDemoController(Fsm root, Fsm child, Node cube) : Component
{
    static readonly (Key Button, string Event)[] Clicks =
        [(Key.MouseLeft, "LeftClick"), (Key.MouseMiddle, "MiddleClick"), (Key.MouseRight, "RightClick")];

    public static readonly MachineGraph Main = new("demo/main")
    {
        Heard = [.. Clicks.Select(click => click.Event), "BACK"],
        Variables = new Dictionary<string, Type> { ["Cube"] = typeof(Node), ["Child"] = typeof(Node), ["Speed"] = typeof(float) },
    };

    public static readonly MachineGraph Lower = new("demo/child")
    {
        Heard = [.. Clicks.Select(click => click.Event)],
        Variables = new Dictionary<string, Type> { ["Cube"] = typeof(Node), ["Speed"] = typeof(float) },
    };

    protected override void OnFirstFrame()
    {
        root.Initialize();
        root.SetGameObject("Cube", cube);
        root.SetGameObject("Child", child.Node);
        child.SetGameObject("Cube", cube);
        root.Enable();
        root.SetGlobalFloat("Speed", 5);
    }

    protected override void OnUpdate()
    {
        root.Tick(Clock.Delta);
        foreach (var (button, eventName) in Clicks)
            if (Tree.Input.WasReleased(button)) root.SendEvent(eventName);
    }

    protected override void OnDestroyed() => root.Dispose();
}

/// <summary>Says which state each machine is in, and what the buttons do there.</summary>
sealed class FsmLegend(Fsm root, Fsm child) : Component
{
    Gui _gui = null!;

    protected override void OnCreated() => _gui = new Gui(Node, new GuiStyle(fontSize: 32, toggleSize: 0));

    protected override void OnLateUpdate() => _gui.Draw(gui =>
    {
        Describe(gui, root, Place.Left(480, Place.Hug), !child.IsEnabled, "spin, or stop", "hand over to Child");
        Describe(gui, child, Place.Right(480, Place.Hug), child.IsEnabled, "a new colour", "return to Main");
    });

    static void Describe(Gui gui, Fsm machine, Place place, bool hasTheTurn, string left, string right)
    {
        using var panel = gui.Inside(machine.Name, () => Panels.Plate("Panel", Theme.Panel, place.Inset(Theme.SideMargin, 0))
            .With(new VerticalLayout(8) { Padding = 28 }));

        var colour = hasTheTurn ? Theme.Cream : Theme.Secondary.WithAlpha(.5f);
        gui.Heading(machine.Name);
        gui.Label($"State: {(machine.IsEnabled ? machine.ActiveStateName : "off")}", hasTheTurn ? Theme.Gain : colour);
        gui.Label($"Left click: {left}", colour);
        gui.Label("Middle click: set it upright", colour);
        gui.Label($"Right click: {right}", colour);
    }
}
