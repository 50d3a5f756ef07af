namespace Gorvash.Menus;

/// <summary>`{TUTORIAL_LOCK true SHOP_BUTTON_SHOW}` brings a button into the lobby ahead of its time.</summary>
[DialogCommand("TUTORIAL_LOCK")]
sealed class DialogCommandTutorialLock : DialogCommandBase
{
    bool _isEnabled;
    eTutorialLock _lock;

    [Inject] public GorvashTutorialsService Tutorials { private get; init; } = null!;

    public override void Parse(ScriptLine line)
    {
        _isEnabled = line.Truth(1);
        _lock = line.Member<eTutorialLock>(2);
    }

    public override IEnumerator<Wait> Process()
    {
        Tutorials.EnableTutorialLock(_lock, _isEnabled);
        yield return Wait.Frame;
    }
}
