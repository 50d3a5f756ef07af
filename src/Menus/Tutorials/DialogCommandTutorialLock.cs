namespace Gorvash.Menus;

/// <summary>`{TUTORIAL_LOCK true SHOP_BUTTON_SHOW}` shows a button in the lobby before the player has unlocked it.</summary>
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
