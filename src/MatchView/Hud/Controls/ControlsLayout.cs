using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.UI;
using Gorvash.Look;

namespace Gorvash.MatchView;

static class ControlsLayout
{
    static readonly Place HintsPlace = Place.BottomCentre(Place.Hug, 96).Inset(0, Theme.EndMargin);

    public static Node Build()
    {
        var controls = new MobileButtonsManager();
        var stick = new MovementJoystickPositionBehaviour();
        var keys = new JoystickKeys();
        return new Node("Controls") {
            controls,
            new CanvasGroup().As(out controls.Group),
            new Node("Help") {
                Hints().With(new CanvasGroup(), new SteeringHint(stick, controls.Group)).As(out Node hints),
                new SeeThrough { Area = hints },
            }.As(out controls.Help),
            new Node("MovementArea") {
                stick.As<JoystickPositionBehaviour>(out controls.Joystick),
                keys,
                Pictures.Named("stick_base", Place.BottomLeft(280, 280).Pivoted(.5f, .5f).Inset(232, 224))
                    .With(new CanvasGroup().As(out stick.JoystickCanvasGroup))
                    .Holding(Beckoning(stick, 330))
                    .Holding([.. JoystickKeys.Bindings.Select(key => KeyAt(key.Letter, key.Way * 97))])
                    .Holding(Pictures.Named("stick_knob", Place.Centre(112, 119)).With(new JoystickHandle().As(out stick.Handle)))
                    .As(out stick.Joystick),
                new SeeThrough { Area = stick.Joystick, Fixed = () => keys.IsInUse ? 0 : null },
            },
            DefinitiveLayout.Build().As(out controls.Definitive),
        };
    }

    /// <summary>How to play, in one line.</summary>
    public static Node Hints() => Panels.Glass("Hints", HintsPlace, gap: 12, padding: 32).Holding([
        Words("UI_HINT_MOVE", Theme.Label, Theme.Cream),
        .. JoystickKeys.Bindings.Select(key => KeyAt(key.Letter, Vector2.Zero)),
        Words("UI_HINT_DRAG", Theme.Sentence, Theme.Prose),
        Pictures.Icon("icon_mouse", 48),
        new Node("Gap", Place.Item(Theme.GapBetweenGroups, 0)),
        Pictures.Icon("icon_sword", 48),
        Words("UI_HINT_ATTACK", Theme.Sentence, Theme.Prose),
    ]);

    /// <summary>Creates the ring that invites a new player to press a stick. It isn't gold, because the rings to walk into are.</summary>
    public static Node Beckoning(JoystickPositionBehaviour stick, float size) => new Node("Beckoning", Place.Centre(size, size))
        .With(new Image(null, Theme.Gain), new IconWidget("state_ring"), new CanvasGroup(), new Swaying(1) { Swell = .05f, Dim = .6f })
        .Inactive()
        .As(out stick.TutorialLook);

    static Node Words(string key, TextStyle style, Colour colour) => Labels.Plain(key, style, Place.Item(Place.Hug, 40), colour: colour);

    static Node KeyAt(Key key, Vector2 at) => Panels.KeyCap(key, Place.Centre(46, 50).Moved(at.X, at.Y));
}
