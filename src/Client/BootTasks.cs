using Gorvash.Client.Kernel;
using Gorvash.Economy;
using Gorvash.Engine;

namespace Gorvash.Client;

/// <summary>The game's task lists. List a task after its dependencies: if these complete at once, it starts in the same picture.</summary>
static class BootTasks
{
    public static TaskManager Boot(ClientSetup setup)
    {
        var server = new TaskStartServer(setup.StartServer);
        var locale = new TaskInitLocale();
        var platform = new TaskAuthenticate();
        var analytics = new TaskInitAnalytics();
        var push = new TaskInitializeFirebase().After(analytics);
        var login = new TaskLoginOrRegister().After(server, locale, analytics, push, platform);
        var bundles = new TaskGorvashLoadAssetBundles().After(login);
        var game = (setup.AfterLogin?.Invoke() ?? new TaskInitializeGame()).After(bundles);

        return TaskManager.Of("BootTasks",
            locale,
            server,
            analytics,
            push,
            platform,
            login,
            bundles,
            game,
            new TaskEnableInactivityCheck().After(game),
            new TaskTrackAppLaunch().After(login));
    }

    /// <summary>The tasks to run when the player hasn't touched the game for a minute.</summary>
    public static TaskManager Inactivity()
    {
        var rest = new TaskRest();
        return TaskManager.Of("InactivityTasks", rest, new TaskEnableInactivityCheck().After(rest));
    }

    public static TaskManager Restart()
    {
        var stopKernel = new TaskStopKernel();
        var stopCalls = new TaskStopWebCallEngine();
        var stopGame = new TaskDisposeGame().After(stopKernel, stopCalls);
        var enterBootScene = new TaskEnterInitialScene().After(stopGame);

        return TaskManager.Of("RestartTasks",
            stopKernel,
            stopCalls,
            stopGame,
            new TaskClearTrouble(),
            enterBootScene,
            new TaskStartKernel().After(enterBootScene));
    }
}

/// <summary>
/// Draws fewer pictures a second, to save power, until the player touches the game or a match starts.
/// Does nothing during a match, which may be watched without a touch.
/// </summary>
sealed class TaskRest : Task
{
    const int PicturesASecond = 30;

    [Inject] readonly NodeTree _tree = null!;
    [Inject] readonly SimulationRunner _matches = null!;

    int? _usual;
    bool _isResting;

    protected override void DoStart() => StartRoutine(Rest());

    /// <summary>Restores the usual frame rate, even if a restart ends the rest early. Otherwise it would stay low for good.</summary>
    protected override void DoStop()
    {
        if (_isResting) _tree.TargetFrameRate = _usual;
        _isResting = false;
    }

    IEnumerator<Wait> Rest()
    {
        if (!_matches.IsSimRunning)
        {
            _usual = _tree.TargetFrameRate;
            _isResting = true;
            _tree.TargetFrameRate = PicturesASecond;
        }
        yield return Wait.Until(() => _tree.Input.IsInUse || _matches.IsSimRunning);

        DoStop();
        Complete();
    }
}

/// <summary>Waits for the server inside the program, and stores its address in the settings. Does nothing if `start` is null.</summary>
sealed class TaskStartServer(Func<Task<string>>? start) : Task
{
    [Inject] readonly CoreServerSettings _settings = null!;
    [Inject] readonly ServerTrouble _trouble = null!;

    protected override void DoStart()
    {
        if (start is null) Complete();
        else StartRoutine(Await(start()));
    }

    IEnumerator<Wait> Await(Task<string> address)
    {
        yield return Wait.Until(() => address.IsCompleted);
        if (address.Exception?.InnerException is { } error)
        {
            _trouble.Report(ErrorCodes.ConnectionError, "UI_LOGIN_ERROR_TITLE", error.Message);
            yield break;
        }

        _settings.Address = address.Result;
        Complete();
    }
}
