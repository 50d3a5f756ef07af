using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.Engine.UI;

namespace Gorvash.Look;

/// <summary>Builds buttons, which are at least 96 high. Tutorials and the robot find a button by its name.</summary>
public static class Buttons
{
    /// <summary>The main action of a screen, in large letters.</summary>
    public static Node Big(string name, string textKey, Sprite face, Place place, TextStyle? style = null) =>
        Of(new GorvashButton { ClickSound = eUISound.ImportantButtonClick }, name, face, place,
            Labels.Plain(textKey, style ?? Theme.Title, Place.Within(new Edges(32, 0, 32, 4))));

    /// <summary>A few words, with an icon before them if there is one.</summary>
    public static Node Text(string name, string textKey, Sprite face, Place place, string? icon = null, TextStyle? style = null)
    {
        if (icon is null) return Plain(name, face, place, Labels.Plain(textKey, style ?? Theme.Number, Place.Within(new Edges(20, 0))));

        var words = Labels.Plain(textKey, style ?? Theme.Label, Place.Item(Place.Hug, 48));
        var picture = Pictures.Icon(icon, MathF.Max(44, style?.Size ?? 0));
        return Plain(name, face, place, Panels.Row("Content", Place.Fill, gap: 12).Holding(picture, words));
    }

    /// <summary>An icon over a word, 144 x 128 as a rule.</summary>
    public static Node Tile(string name, string icon, string textKey, Place place) => Plain(name, Theme.Violet, place,
        Pictures.Named(icon, Place.TopCentre(70, 70).Inset(0, 8)),
        Labels.Plain(textKey, Theme.Label, Place.Within(new Edges(6, 72, 6, 4))));

    /// <summary>A button with only an icon. If `face` is null, the icon has no background.</summary>
    public static Node Icon(string name, string icon, Sprite? face, Place place) => Plain(name, face, place, Pictures.Icon(icon, 52));

    /// <summary>
    /// A panel, card or row that can be pressed as a whole. It hardly shrinks when pressed, and looks the same when it is disabled.
    /// </summary>
    public static Node Card(string name, Sprite? face, Place place, params ReadOnlySpan<Node> content) =>
        Of(new GorvashButton { PressedScale = .97f, DisabledFace = null }, name, face, place, content);

    /// <summary>An invisible button, for example over a toy, or behind a bubble that closes when the player clicks beside it.</summary>
    public static Node Clear(string name, Place place) => Plain(name, null, place);

    public static Node Toggle(string name, Place place)
    {
        var toggle = new ToggleButton();
        return Of(toggle, name, Theme.Mint, place,
            Labels.Plain("UI_ON", Theme.Number, Place.Fill).As(out toggle.OnContent),
            Labels.Plain("UI_OFF", Theme.Number, Place.Fill, colour: Theme.Secondary).As(out toggle.OffContent));
    }

    public static Node Plain(string name, Sprite? face, Place place, params ReadOnlySpan<Node> content) =>
        Of(new GorvashButton(), name, face, place, content);

    /// <summary>
    /// Builds the node of any kind of button. The content lies on the face, above the lip. The Enter key presses a gold button.
    /// </summary>
    public static Node Of(GorvashButton button, string name, Sprite? face, Place place, params ReadOnlySpan<Node> content)
    {
        var node = new Node(name, place) {
            button,
            // Only the face shrinks when it is pressed, not the area of the button, so that a press near the edge isn't lost.
            new Node("Face") {
                new Image(face).As(out button.Background),
                new Node("Top", Place.Within(new Edges(0, 0, 0, Theme.LipOf(face)))).Holding(content),
            },
        };
        return face == Theme.Gold ? node.With(new Shortcut(Key.Enter, Key.KeypadEnter)) : node;
    }
}
