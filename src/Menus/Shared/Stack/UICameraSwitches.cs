using Gorvash.Client.Kernel;

namespace Gorvash.Menus;

// The menus give the window to what comes next, and take it back. The tasks may also stand in scenes that have no menus.

sealed class TaskDisableGameCamera : Task
{
    protected override void DoStart()
    {
        Node.Scene!.Root.GetInChildren<UISystem>()?.DisableUI();
        Complete();
    }
}

sealed class TaskEnableGameCamera : Task
{
    protected override void DoStart()
    {
        Node.Scene!.Root.GetInChildren<UISystem>()?.EnableUI();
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
