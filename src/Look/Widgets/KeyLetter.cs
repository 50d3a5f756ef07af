using Gorvash.Engine;
using Gorvash.Engine.UI;

namespace Gorvash.Look;

/// <summary>Writes the letter that a key types on the player's keyboard into the label below its node.</summary>
sealed class KeyLetter(Key key) : Component
{
    protected override void OnEnabled() => Node.GetInChildren<Label>()!.Text = $"{Tree.Input.Keyboard.LetterOf(key)}";
}
