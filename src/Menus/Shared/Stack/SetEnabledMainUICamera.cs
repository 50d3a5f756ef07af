using Gorvash.Client.Kernel;

namespace Gorvash.Menus;

/// <summary>Shows or hides all menus, for example around a match.</summary>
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
