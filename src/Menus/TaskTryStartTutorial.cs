using Gorvash.Client.Kernel;

namespace Gorvash.Menus;

/// A new player goes into a first match before seeing any lobby.
sealed class TaskTryStartTutorial : Task
{
    [Inject] readonly GorvashTutorialsService _tutorials = null!;

    protected override void DoStart()
    {
        _tutorials.Enable();
        var hasStarted = _tutorials.TryStartAnyTutorial();
        Log.Info($" ---- TaskTryStartTutorial {hasStarted}, {_tutorials.Current?.Id ?? "Unknown"}");
        Complete();
    }
}
