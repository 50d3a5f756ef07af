/*
 * Drives a camera with simulated pointer and wheel input and with service calls, and checks where
 * it ends up looking. The constructor puts a camera with its bounds and zoom into a node tree of
 * its own and hands both to the service. The tests then let frames pass with Run, which timed
 * moves and glides need, and read the outcome from Middle, the zoom or the state of the bounds.
 */
using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.UI;
using Gorvash.Engine.World;

namespace Gorvash.Shell.Tests;

public sealed class CameraTests : IDisposable
{
    readonly NodeTree _tree = new();
    readonly CameraBounds3d _bounds;
    readonly CameraBounds3dZoom _zoom = new();
    readonly CameraService _service;

    public CameraTests()
    {
        _bounds = Aimed(new CameraBounds3d { Distance = 20 });
        _bounds.Node.Add(_zoom);
        _service = new CameraService(_bounds, _zoom);
    }

    /// <summary>
    /// The single .5 fills both coordinates, so this is the centre of the view; the tests compare
    /// it with points at height zero.
    /// </summary>
    Vector3 Middle => _service.ViewportToWorldPoint(new(.5f));

    public void Dispose() => _tree.Dispose();

    [Fact]
    public void The_ground_follows_a_drag_and_glides_on_but_not_while_locked()
    {
        Drag(right: 300);
        var released = Middle.X;
        Run(4);
        // Dragging right pulls the ground right, so the view moves to negative X; the glide then
        // adds more than one unit the same way.
        Assert.InRange(released, -5, -1);
        Assert.True(Middle.X < released - 1);
        Assert.Equal(CameraBounds3d.enumStatus.NONE, _bounds.Status);

        var rest = Middle;
        _service.Lock();
        Drag(right: 300);
        Near(rest, Middle);
    }

    [Theory]
    [InlineData(100, 100)]
    [InlineData(-100, -100)]
    public void The_view_stops_at_its_limits(float x, float z)
    {
        // Setting limits around the current view must not move it.
        _service.SetLimits(At(-30, -30), At(30, 30));
        Near(Vector3.Zero, Middle);

        _service.CenterOn(new Vector3(x, 0, z), duration: 1);
        Run(1.1f);

        // The target at 100 lies far outside the limit of 30. What stops there is the edge of the
        // view, not its centre: the far corner lands on the top edge (1), the opposite one on the
        // bottom edge (0).
        var corner = _service.Camera.WorldToViewport(new Vector3(30, 0, 30) * MathF.Sign(x));
        Assert.Equal(x > 0 ? 1 : 0, corner.Y, tolerance: .02);
        Assert.InRange(MathF.Abs(Middle.X), 10, 30);
        Assert.Equal(20, Vector3.Distance(Middle, _bounds.Node.Position), tolerance: .01);
    }

    [Fact]
    public void A_move_keeps_to_the_axis_and_panning_comes_back_unless_it_was_locked_meanwhile()
    {
        _bounds.Axis = CameraBounds3d.enumAxis.VERTICAL;
        var first = _service.CenterOn(new Vector3(9, 0, 9), duration: 1);
        Run(.2f);
        var second = _service.CenterOn(new Vector3(3, 0, 4), duration: 1);
        Run(.5f);
        // After .7 s the first move would still have .3 s to go; it counts as done because the
        // second replaced it. Panning stays off while the second runs.
        Assert.True(first.IsDone && !second.IsDone && !_bounds.ListeningEvents);
        Run(.6f);
        // The X of 3 is dropped because only the vertical axis is free.
        Near(new Vector3(0, 0, 4), Middle);
        Assert.True(second.IsDone && _bounds.ListeningEvents);

        _service.CenterOn(Vector3.Zero, duration: 1);
        _service.Lock();
        Run(1.1f);
        Assert.False(_bounds.ListeningEvents);
    }

    [Fact]
    public void The_wheel_zooms_within_the_limits_and_a_zoom_overshoots_before_it_settles()
    {
        _tree.Input.Scroll(-50);
        Run(.5f);
        Assert.Equal(24, _bounds.Distance, tolerance: .001);
        Assert.True(_bounds.ListeningEvents);

        _service.ZoomTo(.5f, duration: 1);
        // The check falls at .6 s of a zoom of 1 s, where the factor has to be below its target of
        // .5; the next half second takes it past the end.
        Run(.6f);
        Assert.True(_service.ZoomFactor < .49f);
        Run(.5f);
        Assert.Equal(.5, _service.ZoomFactor, tolerance: .001);
        // Equal limits leave a span of zero, and the factor must then be 0 rather than the result
        // of a division by zero.
        Assert.Equal(0, new CameraBounds3dZoom { MinimumZoom = 1, MaximumZoom = 1 }.ZoomFactor);
    }

    [Fact]
    public void The_end_of_a_pinch_lifts_neither_a_lock_nor_a_move_that_came_meanwhile()
    {
        _tree.Input.Scroll(1);
        // Three frames leave the pinch still under way, so its end falls after the lock.
        Run(.05f);
        _service.Lock();
        Run(.5f);
        Drag(right: 300);
        Near(Vector3.Zero, Middle);

        _service.Unlock();
        _tree.Input.Scroll(1);
        Run(.05f);
        _service.CenterOn(new Vector3(3, 0, 4), duration: 1);
        // The pinch is over by now but the move of 1 s is not, so panning must still be off; it
        // returns with the end of the move.
        Run(.5f);
        Assert.False(_bounds.ListeningEvents);
        Run(.6f);
        Assert.True(_bounds.ListeningEvents);
    }

    [Fact]
    public void A_drag_that_begins_on_a_menu_moves_nothing_even_after_a_glide_was_cut_short()
    {
        _bounds.CheckEngineUIItself = true;
        Drag(right: 300);
        // A duration of 0 puts the view back at once and cuts the glide of the first drag, whose
        // remains must not let the next drag slip past the menu.
        _service.CenterOn(Vector3.Zero, duration: 0);
        _tree.Add(new Node("Menu") { new Canvas(), new PointerShield() });
        Run(.1f);

        Drag(right: 300);
        Run(1);

        Near(Vector3.Zero, Middle);
    }

    [Fact]
    public void It_follows_an_element_from_four_units_back()
    {
        _service.LockOnElement(At(5, 7));
        Run(3);
        // The element stands at Z 7, and 7 - 4 = 3.
        Near(new Vector3(5, 0, 3), Middle);
    }

    [Fact]
    public void A_camera_in_a_volume_stays_between_its_walls()
    {
        // The walls leave X from -5 to 5 and Z from -20 to 0, so a request for (40, 40) ends at
        // (5, 0). The position of the camera itself is compared, without its height.
        var camera = Aimed(new CameraInsideVolume3d { Distance = 20, Walls = (At(-5, 0), At(5, 0), At(0, -20), At(0, 0)) });
        camera.MoveCamera(new Vector3(40, 0, 40), duration: 0);
        Near(new Vector3(5, 0, 0), camera.Node.Position with { Y = 0 });
    }

    static void Near(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < .02f, $"{actual}, not {expected}");

    /// <summary>
    /// The node has to be in the tree and the camera aimed before Initialize is called on the
    /// bounds.
    /// </summary>
    CameraBounds3d Aimed(CameraBounds3d bounds)
    {
        _tree.Add(new Node("Camera") { new Camera(), bounds });
        bounds.CurrentCamera.Aim(Vector3.Zero, pitch: 55, bounds.Distance);
        bounds.Initialize();
        return bounds;
    }

    Node At(float x, float z) => _tree.Add(new Node("Marker") { LocalPosition = new(x, 0, z) });

    /// <summary>
    /// Moves the pointer in ten equal steps with a frame before each, so 300 becomes 30 per frame.
    /// The last step and the release are seen together in the closing frame.
    /// </summary>
    void Drag(float right)
    {
        _tree.Input.MovePointer(new(960, 540));
        _tree.Input.Press(Key.MouseLeft);
        for (var step = 1; step <= 10; step++)
        {
            Run(1 / 60f);
            _tree.Input.MovePointer(new(960 + right * step / 10, 540));
        }
        _tree.Input.Release(Key.MouseLeft);
        Run(1 / 60f);
    }

    /// <summary>
    /// Rounding makes Run(1 / 60f) exactly one frame and Run(.05f) three. The tree steps before the
    /// service in each frame.
    /// </summary>
    void Run(float seconds)
    {
        for (var step = 0; step < MathF.Round(seconds * 60); step++)
        {
            _tree.Step(1 / 60f);
            _service.Tick(1 / 60f);
        }
    }
}
