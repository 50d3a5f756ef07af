/*
 * Hands `RestartManager.Restart` to `TaskWith` as the work to run.
 */
namespace Gorvash.Shelf;

sealed class TaskRestart() : TaskWith<RestartManager>(manager => manager.Restart());
