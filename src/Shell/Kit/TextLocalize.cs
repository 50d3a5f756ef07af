namespace Gorvash.Workshop.Shell;

/// Fills the label on its node from one table of texts, or from any.
sealed class TextLocalize(string key, string sheet = "") : Component
{
    [Inject] readonly Texts _texts = null!;

    /// Also to be called after a change of language.
    public void Localize() => Node.Get<Label>()?.Text = key == "" ? "" : sheet == "" ? _texts.Get(key) : _texts.In(sheet).Get(key);

    protected override void OnCreated() => Localize();
}
