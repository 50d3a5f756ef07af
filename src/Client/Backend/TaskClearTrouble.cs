using Gorvash.Engine;

namespace Gorvash.Client;

/// A restart is the answer to whatever went wrong before it.
sealed class TaskClearTrouble : Task
{
    [Inject] readonly ServerTrouble _trouble = null!;

    protected override void DoStart()
    {
        _trouble.Clear();
        Complete();
    }
}
