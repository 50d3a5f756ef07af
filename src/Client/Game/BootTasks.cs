using Gorvash.Client.Backend;
using Gorvash.Client.Kernel;

namespace Gorvash.Client.Game;

/// The game's task lists. A task that stands after its dependencies loses no picture waiting for those that complete at once.
static class BootTasks
{
    public static TaskManager Boot(Func<Task<string>>? startServer)
    {
        var server = new TaskStartServer(startServer);
        var locale = new TaskInitLocale();
        var platform = new TaskAuthenticate();
        var login = new TaskLoginOrRegister().After(server, locale, platform);

        return TaskManager.Of("BootTasks",
            locale,
            server,
            platform,
            login,
            new TaskInitWarehouses().After(login),
            new TaskSetCrashReportUserId().After(login));
    }

    public static TaskManager Restart()
    {
        var stopKernel = new TaskStopKernel();
        var stopCalls = new TaskStopWebCallEngine();
        var enterBootScene = new TaskEnterInitialScene().After(stopKernel, stopCalls);

        return TaskManager.Of("RestartTasks",
            stopKernel,
            stopCalls,
            new TaskClearTrouble(),
            enterBootScene,
            new TaskStartKernel().After(enterBootScene));
    }
}
