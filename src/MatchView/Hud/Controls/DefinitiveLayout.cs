using Gorvash.Engine;
using Gorvash.Engine.UI;
using Gorvash.Look;

namespace Gorvash.MatchView;

/// <summary>The ultimate's button: a gold face in a ring, on a tab that shows the seconds left, or the keys that fire it.</summary>
static class DefinitiveLayout
{
    const float Size = 264, FaceSize = 190, IconSize = 168;

    /// <summary>Share of its range that the face visibly moves. At the full range, the large face would leave the window.</summary>
    const float FaceTravel = .45f;

    public static Node Build()
    {
        var widget = new DefinitiveWidget();
        return new Node("Definitive", Place.BottomRight(Size, Size).Pivoted(.5f, .5f).Inset(208, 224)) {
            widget,
            // A ready ultimate never becomes translucent, since it would look switched off.
            new SeeThrough { Fixed = () => widget.IsReady ? 1 : null },
            new Targetable("ULTIMATE"),
            InCooldown().Inactive(),
            Ready(out widget.Joystick).Inactive(),
        };
    }

    static Node InCooldown()
    {
        var state = new DefinitiveInCooldownState();
        var shade = Colour.Rgb(0x8F84AE);
        return new Node("IN_COOLDOWN") {
            state,
            new PointerShield(),
            Pictures.Named("definitive_base", Place.Fill),
            Layer("definitive_ring", Size, Wedge().As(out state.CooldownBar)),
            Layer("definitive_face", FaceSize, new Image(null, shade)),
            Layer(null, IconSize, new Image(null, shade)).As(out state.DimIcon),
            Layer("definitive_face", FaceSize, Wedge().As(out state.FilledFace)),
            Layer(null, IconSize, Wedge()).As(out state.FilledIcon),
            Tab(104).Holding(Labels.Blank("Seconds", Theme.Head, Place.Item(64, 56)).As(out state.SecondsLabel)),
        };
    }

    static Node Ready(out JoystickPositionBehaviour joystick)
    {
        var state = new DefinitiveReadyState();
        var stick = joystick = state.Joystick = new JoystickPositionBehaviour { AlphaOnReleased = 1 };
        return new Node("READY") {
            state,
            stick,
            new DefinitiveKeys(),
            new Arrival(scale: 1.3f),
            Layer("definitive_ring", Size, new Image().As(out state.Waves)),
            ControlsLayout.Beckoning(stick, Size * 1.25f),
            Pictures.Named("definitive_base", Place.Centre(Size, Size))
                .With(new CanvasGroup().As(out stick.JoystickCanvasGroup))
                .Holding(
                    Layer("definitive_ring", Size, new Image()),
                    Layer("definitive_face", FaceSize, new Image())
                        .With(new JoystickHandle { Travel = FaceTravel }.As(out stick.Handle))
                        .Holding(Layer(null, IconSize, new Image()).As(out state.Icon)))
                .As(out stick.Joystick),
            Tab(196).Holding(Pictures.Icon("icon_mouse_right", 42), Panels.KeyCap("Space", Place.Item(104, 46))).As(out state.Keys),
            Tab(220)
                .Holding(
                    Panels.KeyCap("Esc", Place.Item(70, 46)),
                    Labels.Plain("UI_CANCEL", Theme.Label, Place.Item(Place.Hug, 40), colour: Theme.Cream))
                .Inactive()
                .As(out state.WayBack),
        };
    }

    static Node Layer(string? sprite, float size, Image image) =>
        new(sprite ?? "Icon", Place.Centre(size, size)) { image, new IconWidget(sprite) };

    static Image Wedge() => new() { FillMethod = FillMethod.Radial };

    static Node Tab(float width) =>
        Panels.Row("Tab", Place.BottomCentre(width, 68).Moved(0, -30), gap: 8).With(new Image(Plate));

    static readonly Sprite Plate = new Surface(Theme.Radius, Theme.Night) { Outline = new(4, Theme.Ink) }.ToSprite("definitive tab");
}
