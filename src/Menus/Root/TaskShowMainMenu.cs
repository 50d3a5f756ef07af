using Gorvash.Client.Kernel;

namespace Gorvash.Menus;

sealed class TaskShowMainMenu : Task
{
    [Inject] readonly GorvashUISystem _uiSystem = null!;

    protected override void DoStart() => _uiSystem.ShowMainMenu(Complete);
}
