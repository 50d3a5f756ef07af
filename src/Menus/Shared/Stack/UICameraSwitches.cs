using Gorvash.Client.Kernel;

namespace Gorvash.Menus;

// These tasks and this action hide and show all menus, for example around a match. The tasks do nothing in scenes without menus.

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
