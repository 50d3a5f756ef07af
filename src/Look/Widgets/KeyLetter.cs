using Gorvash.Engine;
using Gorvash.Engine.UI;

namespace Gorvash.Look;

/// <summary>Writes on the label below it what a key types on the player's keyboard.</summary>
sealed class KeyLetter(Key key) : Component
{
    protected override void OnEnabled() => Node.GetInChildren<Label>()!.Text = $"{Tree.Input.Keyboard.LetterOf(key)}";
}
