using Gorvash.Client.Kernel;
using Gorvash.Engine;

namespace Gorvash.MatchView;

public sealed class TaskGameplayInitialize() : TaskWith<GameplaySystem>(system => system.Initialize());

public sealed class TaskGameplaySendPlayerReadyCommand() : TaskWith<GameplaySystem>(system => system.SendReadyCommand());

public sealed class TaskGameplayResume() : TaskWith<GameplaySystem>(system => system.Resume());

public sealed class TaskGameplayDispose() : TaskWith<GameplaySystem>(system => system.Dispose());

public sealed class TaskEnableCamera() : TaskWith<GameplayUISystem>(hud => hud.EnableUI());

public sealed class TaskDisableCamera() : TaskWith<GameplayUISystem>(hud => hud.DisableCamera());
