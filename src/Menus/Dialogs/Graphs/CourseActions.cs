using Gorvash.Client.Kernel;

namespace Gorvash.Menus;

/// <summary>Runs a script, and finishes with it. Leaving the state ends the script where it stands.</summary>
class DialogFromFile(DialogFromFileSystem scripts) : FsmStateAction
{
    bool _isRunning;

    /// <summary>Below content/dialogs.</summary>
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
