namespace Gorvash.Shelf;

/// <summary>Runs the restart list.</summary>
sealed class TaskRestart() : TaskWith<RestartManager>(manager => manager.Restart());
