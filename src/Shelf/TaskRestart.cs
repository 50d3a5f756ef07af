namespace Gorvash.Shelf;

/// Runs the restart list.
sealed class TaskRestart() : TaskWith<RestartManager>(manager => manager.Restart());
