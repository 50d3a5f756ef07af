using Gorvash.Client.Services;
using Gorvash.Engine;
using Gorvash.Engine.UI;

namespace Gorvash.Look;

public static class Buttons
{
    /// The main action of a screen; Enter presses it too.
    public static Node Big(string name, string textKey, Sprite face, Place place)
    {
        var button = new GorvashButton { ClickSound = eUISound.ImportantButtonClick };

        // Only the look shrinks under the finger, so that a press near the edge is not lost.
        return new Node(name, place) {
            button,
            new Shortcut(Key.Enter, Key.KeypadEnter),
            new Node("Face") {
                new Image(face).As(out button.Background),
                Labels.Plain(textKey, Theme.Title, Place.Within(new Edges(32, 0, 32, Theme.ButtonLip + 4))),
            },
        };
    }
}
