using Gorvash.Client.Kernel;

namespace Gorvash.Menus;

/// <summary>Runs a dialog script, and finishes when the script does. Leaving the state stops the script.</summary>
class DialogFromFile(DialogFromFileSystem scripts) : FsmStateAction
{
    bool _isRunning;

    /// <summary>The script's path below content/dialogs, without the extension.</summary>
    public string DialogName { get; set; } = "";

    protected virtual string Folder => "";

    public override void OnEnter()
    {
        _isRunning = true;
        scripts.LaunchFromFile(Folder + DialogName, () =>
        {
            _isRunning = false;
            Finish();
        });
    }

    public override void OnExit()
    {
        if (_isRunning) scripts.Stop();
    }
}

sealed class DialogStepReached(DialogFsmController dialogs) : InstantAction
{
    protected override void Act() => dialogs.StepReached();
}

sealed class FinishDialog(DialogFsmController dialogs) : InstantAction
{
    protected override void Act() => dialogs.FinishCurrentDialog();
}
