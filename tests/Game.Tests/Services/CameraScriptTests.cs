/*
 * Builds the camera sample's scene in a tree of its own and checks where the camera ends up. One
 * test lets the scene's state machine lead the camera, the other performs dialog lines through
 * Perform. Time passes only when a test runs or steps the tree, so positions are exact to a small
 * tolerance. The camera and its bounds are shared: while something leads the camera, the bounds
 * stop listening to events.
 */
using System.Numerics;
using Autofac;
using Gorvash.Client;
using Gorvash.Client.Kernel;
using Gorvash.Engine;
using Gorvash.Look;
using Gorvash.MatchView;
using Gorvash.Menus;
using Gorvash.Shell;

namespace Gorvash.Game.Tests.Services;

/// <summary>Graphs and dialog scripts move the camera of --scene camera.</summary>
public sealed class CameraScriptTests : IDisposable
{
    readonly LogCapture _log = Log.Capture();
    readonly NodeTree _tree = Showroom.NewTree();
    readonly CameraService _camera;
    readonly CameraBounds3d _bounds;

    public CameraScriptTests()
    {
        var sample = new CameraSample();
        var scene = _tree.LoadScene(sample.Name, SceneMode.Single, sample.Install, sample.Build);
        _camera = (CameraService)scene.Scope.Resolve<ICameraService>();
        _bounds = _tree.Running<CameraBounds3d>().Single();
        // A known start: the 0.8 of the zoom script is then a real change.
        _camera.ZoomFactor = 0;
    }

    /// <summary>
    /// The point of the world under the centre of the screen, which is what centring has to move.
    /// </summary>
    Vector3 Middle => _camera.ViewportToWorldPoint(new(.5f));

    public void Dispose()
    {
        // The tree goes first, so that the log still captures whatever its end reports.
        _tree.Dispose();
        _log.Dispose();
    }

    [Fact]
    public void A_state_that_moves_the_camera_lasts_until_it_has_arrived()
    {
        var tour = _tree.Running<Fsm>().Single();
        tour.Enable();

        _tree.Run(1.4f);
        Assert.Equal("ToTheCorner", tour.ActiveStateName);
        Assert.Equal(0, Vector3.Distance(new(-9, 0, 6), Middle), tolerance: .1);

        _tree.Run(1.4f);
        Assert.Equal("Following", tour.ActiveStateName);
        Assert.NotNull(_camera.ElementLockedOn);
        Assert.False(_bounds.ListeningEvents);
        Assert.Empty(_log.Problems);
    }

    [Fact]
    public void A_script_centres_zooms_locks_and_unlocks()
    {
        // Scripts know the node by its Targetable id, "WELL", and not by the name of the node.
        var well = _tree.Add(new Node("Well") { new Targetable("WELL") });
        well.LocalPosition = new(2, 0, 3);

        Perform("{CAMERA CENTER WELL 1}");
        Assert.Equal(0, Vector3.Distance(well.Position, Middle), tolerance: .02);
        Assert.False(_bounds.ListeningEvents);

        Perform("{CAMERA ZOOM 0.8 1}");
        Assert.Equal(.8, _camera.ZoomFactor, tolerance: .001);

        Perform("{CAMERA LOCK WELL}");
        Assert.Same(well, _camera.ElementLockedOn);

        Perform("{CAMERA UNLOCK}");
        // Unlocking has two effects: the element is let go, and the bounds, found silent after the
        // centring, listen again.
        Assert.True(_bounds.ListeningEvents && _camera.ElementLockedOn is null);
        Assert.Empty(_log.Problems);
    }

    void Perform(string line)
    {
        var command = new DialogCommandCamera { Camera = _camera, Targets = _tree.Main.Scope.Resolve<TargetableService>() };
        command.Parse(new ScriptLine(line));
        // Nothing but Step moves the routine on, and the loop has no limit: a command that never
        // finished would hang the test.
        for (var routine = _bounds.StartRoutine(command.Process()); !routine.IsDone;) _tree.Step(.05f);
    }
}
