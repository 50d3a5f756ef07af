/*
 * Wraps single calls on the injected `GameSystem` as tasks, so that a task list can run them as
 * steps; each task makes its call and completes within `DoStart`, and an exception from the call
 * leaves `Complete` unreached.
 */
using Gorvash.Engine;

namespace Gorvash.Client.Kernel;

sealed class TaskInitializeGame : Task
{
    [Inject] readonly GameSystem _game = null!;

    protected override void DoStart()
    {
        _game.Initialize();
        Complete();
    }
}

sealed class TaskDisposeGame : Task
{
    [Inject] readonly GameSystem _game = null!;

    protected override void DoStart()
    {
        _game.Dispose();
        Complete();
    }
}

public sealed class TaskStartGame : Task
{
    [Inject] readonly GameSystem _game = null!;

    protected override void DoStart()
    {
        _game.StartGame();
        Complete();
    }
}

sealed class TaskPauseGame : Task
{
    [Inject] readonly GameSystem _game = null!;

    protected override void DoStart()
    {
        _game.Pause();
        Complete();
    }
}
