using Gorvash.Engine;

namespace Gorvash.Client.Kernel;

public sealed class TaskInitializeGame : Task
{
    [Inject] readonly GameSystem _game = null!;

    protected override void DoStart()
    {
        _game.Initialize();
        Complete();
    }
}

public sealed class TaskDisposeGame : Task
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

public sealed class TaskPauseGame : Task
{
    [Inject] readonly GameSystem _game = null!;

    protected override void DoStart()
    {
        _game.Pause();
        Complete();
    }
}
