using Gorvash.Client.Kernel;

namespace Gorvash.Menus;

// The menus give the window to a match, and take it back. The tasks also stand in scenes that have no menus.

sealed class TaskDisableGameCamera : Task
{
    [Inject(Optional = true)] readonly GorvashUISystem? _uiSystem = null;

    protected override void DoStart()
    {
        _uiSystem?.DisableUI();
        Complete();
    }
}

sealed class TaskEnableGameCamera : Task
{
    [Inject(Optional = true)] readonly GorvashUISystem? _uiSystem = null;

    protected override void DoStart()
    {
        _uiSystem?.EnableUI();
        Complete();
    }
}

sealed class SetEnabledMainUICamera(GorvashUISystem uiSystem) : FsmStateAction
{
    public FsmVariable<bool> Enabled { get; set; } = new(true);

    public override void OnEnter()
    {
        if (Enabled.Value) uiSystem.EnableUI();
        else uiSystem.DisableUI();
        Finish();
    }
}
