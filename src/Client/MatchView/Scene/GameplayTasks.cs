using Gorvash.Engine;

namespace Gorvash.Client.MatchView;

/// A step that does one thing with one service of its scene, at once.
public abstract class TaskWith<TService>(Action<TService> work) : Task where TService : class
{
    [Inject] readonly TService _service = null!;

    protected override void DoStart()
    {
        work(_service);
        Complete();
    }
}

public sealed class TaskGameplayInitialize() : TaskWith<GameplaySystem>(system => system.Initialize());

public sealed class TaskGameplaySendPlayerReadyCommand() : TaskWith<GameplaySystem>(system => system.SendReadyCommand());

public sealed class TaskGameplayResume() : TaskWith<GameplaySystem>(system => system.Resume());

public sealed class TaskGameplayDispose() : TaskWith<GameplaySystem>(system => system.Dispose());

public sealed class TaskEnableCamera() : TaskWith<GameplayUISystem>(hud => hud.EnableUI());

public sealed class TaskDisableCamera() : TaskWith<GameplayUISystem>(hud => hud.DisableCamera());
