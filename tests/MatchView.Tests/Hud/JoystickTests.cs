using System.Numerics;
using Autofac;
using Gorvash.Engine;

namespace Gorvash.MatchView.Tests.Hud;

public class JoystickTests : TestHud
{
    static readonly Vector2 Somewhere = new(700, 500);

    JoystickPositionBehaviour Stick => Hud.MobileButtonsManager.Joystick;
    Vector2 StickCentre => Stick.Joystick.Rect.InWindow.Centre;

    [Theory]
    [InlineData(0, 1, Key.W)]
    [InlineData(-1, 0, Key.Left)]
    [InlineData(.7071f, -.7071f, Key.S, Key.Right)]
    [InlineData(0, 1, Key.W, Key.Up)]
    [InlineData(0, 0, Key.A, Key.D)]
    public void Keys_push_the_stick_before_the_first_update_of_the_next_picture(float x, float y, params Key[] keys)
    {
        Tree.ScreenSize = new Vector2(1024, 768);
        var (home, seen) = (StickCentre, Tree.Add(new Node("Reader")).Add(new Reader(Stick)));
        foreach (var key in keys) Tree.Input.Press(key);
        Run();
        AssertNear(new Vector2(x, y), seen.Value);

        Run(1);
        AssertNear(home, StickCentre);
        foreach (var key in keys) Tree.Input.Release(key);
        Run();
        Assert.Equal(Vector2.Zero, seen.Value);
    }

    [Theory]
    [InlineData(.5f, false, .5f, 0)]
    [InlineData(3, false, 1, 2)]
    [InlineData(3, true, 1, 0)]
    public void The_stick_jumps_under_the_mouse_and_is_pulled_along_beyond_its_rim(float radii, bool locked, float pushed, float pulled)
    {
        Tree.Main.Scope.Resolve<Preferences>().Set(MovementJoystickPositionBehaviour.KEY_MOVEMENT_LOCK, locked);
        Hud.DisableUI();
        Hud.EnableUI();
        var (home, radius) = (StickCentre, new Vector2(Stick.Handle.MovementRange, 0));

        PressAt(Somewhere);
        Point(Somewhere + radius * radii);
        Run(1);
        AssertNear(new Vector2(pushed, 0), Stick.Value);
        AssertNear(Somewhere + radius * pulled, StickCentre);

        Tree.Input.Release(Key.MouseLeft);
        Run(.5f);
        Assert.Equal((Vector2.Zero, home), (Stick.Value, StickCentre));
    }

    [Fact]
    public void Letting_go_of_the_mouse_does_not_stop_a_held_key()
    {
        Tree.Input.Press(Key.D);
        PressAt(Somewhere);
        Tree.Input.Release(Key.MouseLeft);
        Run();
        AssertNear(Vector2.UnitX, Stick.Value);
    }

    [Fact]
    public void Hiding_the_HUD_lets_go_of_the_stick()
    {
        Tree.Input.Press(Key.D);
        Run();
        Hud.DisableUI();
        Assert.Equal(Vector2.Zero, Stick.Value);
    }

    void PressAt(Vector2 point)
    {
        Point(point);
        Tree.Input.Press(Key.MouseLeft);
        Run();
    }

    static void AssertNear(Vector2 expected, Vector2 actual) =>
        Assert.True(Vector2.Distance(expected, actual) < .01f, $"{actual} for {expected}");

    sealed class Reader(JoystickPositionBehaviour stick) : Component
    {
        public Vector2 Value { get; private set; }

        protected override void OnUpdate() => Value = stick.Value;
    }
}
