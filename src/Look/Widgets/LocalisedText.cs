using Gorvash.Engine;
using Gorvash.Engine.UI;

namespace Gorvash.Look;

/// <summary>Fills the label on its node with the text of a key.</summary>
public sealed class LocalisedText(string key) : Component
{
    [Inject] readonly Texts _texts = null!;

    protected override void OnCreated() => Node.Require<Label>().Text = _texts.Get(key);
}

/// <summary>Writes a player's name into the label on its node, gilded for owners of the season pass.</summary>
public sealed class TextConditionalGradient : Component
{
    public Label Label => field ??= Node.Require<Label>();

    public void SetGradient(string name, bool hasSeasonPass) => (Label.Text, Label.Gradient) = (name, hasSeasonPass ? Theme.Gilded : null);
}
