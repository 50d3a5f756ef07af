using Gorvash.Engine;
using Gorvash.Engine.UI;

namespace Gorvash.Look;

/// Writes a player's name into the label on its node.
public sealed class PlayerNameLabel : Component
{
    public Label Label => field ??= Node.Require<Label>();

    public void Show(string name, bool hasSeasonPass) => (Label.Text, Label.Gradient) = (name, hasSeasonPass ? Theme.Gilded : null);
}
