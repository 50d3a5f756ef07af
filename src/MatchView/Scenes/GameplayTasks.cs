using Gorvash.Client.Kernel;
using Gorvash.Engine;

namespace Gorvash.MatchView;

sealed class TaskGameplayInitialize() : TaskWith<GameplaySystem>(system => system.Initialize());

sealed class TaskGameplaySendPlayerReadyCommand() : TaskWith<GameplaySystem>(system => system.SendReadyCommand());

sealed class TaskGameplayResume() : TaskWith<GameplaySystem>(system => system.Resume());

sealed class TaskGameplayDispose() : TaskWith<GameplaySystem>(system => system.Dispose());

sealed class TaskEnableCamera() : TaskWith<GameplayUISystem>(hud => hud.EnableUI());

sealed class TaskDisableCamera() : TaskWith<GameplayUISystem>(hud => hud.DisableCamera());
