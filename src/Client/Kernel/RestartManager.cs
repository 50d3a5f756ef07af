using Gorvash.Engine;

namespace Gorvash.Client.Kernel;

/// <summary>The server refused a change that the client had already made. Only a restart makes the client match the server again.</summary>
public readonly record struct SyncErrorEvent(int ErrorCode) : IMessageBusEvent;

/// <summary>The window has come back after it was minimised.</summary>
readonly record struct ApplicationResumedEvent : IMessageBusEvent;

public interface ITutorialState
{
    /// <summary>True while a tutorial runs. A player who reads it doesn't count as inactive.</summary>
    bool IsTutorialRunning { get; }
}

/// <summary>
/// Restarts the client after a sync error, after a long standstill in the background, or on request. Also notices that the player is
/// inactive. The two task lists contain what to do in each case.
/// </summary>
public sealed class RestartManager(TaskManager restartTasks, TaskManager inactivityTasks) : Component
{
    [Inject] readonly IMessageBusGlobalSubscriber _bus = null!;
    [Inject] readonly KernelSettings _settings = null!;

    /// <summary>The computer's clock. A stopwatch stops while the computer sleeps, and the server's time jumps when corrected.</summary>
    [Inject] readonly TimeProvider _clock = null!;

    [Inject(Optional = true)] readonly ITutorialState? _tutorial = null;

    /// <summary>Time of the last update while the window is minimised. `_standstill` is the longest time between two of them.</summary>
    DateTimeOffset? _lastStep;
    TimeSpan _standstill;

    double _lastTouchTime;

    /// <summary>True while a restart is running. A feature that is stopped then knows that the player isn't quitting.</summary>
    public bool IsRestarting => restartTasks is { StartTime: > 0, BootCompleted: false };

    /// <summary>True if a long standstill needs no restart, because the server runs inside this game and stood still with it.</summary>
    public bool IsMinimizedCheckDisabled { get; set; }

    public bool IsInactivityCheckDisabled
    {
        get;
        set
        {
            field = value;
            if (!value) _lastTouchTime = Clock.Time;
        }
    } = true;

    public void Restart()
    {
        IsMinimizedCheckDisabled = false;
        IsInactivityCheckDisabled = true;
        restartTasks.StartTasks();
    }

    /// <summary>
    /// Call it when the window is minimised or restored. A client that kept running in between is still up to date with its match, its
    /// party and the server. It is restarted only if it stood still for long, as on a computer that slept.
    /// </summary>
    public void OnApplicationPause(bool paused)
    {
        WatchForStandstill();
        var standstill = _standstill;
        _lastStep = paused ? _clock.GetUtcNow() : null;
        _standstill = TimeSpan.Zero;
        if (paused) return;

        _bus.Notify(new ApplicationResumedEvent());
        if (!IsMinimizedCheckDisabled && standstill.TotalSeconds >= _settings.MaxMinimizedDuration) Restart();
        else _lastTouchTime = Clock.Time;
    }

    protected override void OnCreated() => _bus.SubscribeToGlobalBus<SyncErrorEvent>(OnSyncError);

    protected override void OnUpdate()
    {
        WatchForStandstill();
        if (IsInactivityCheckDisabled) return;

        if (Tree.Input.IsInUse) _lastTouchTime = Clock.Time;
        if (_tutorial?.IsTutorialRunning == true) return;
        if (Clock.Time - _lastTouchTime < _settings.MaxInactivityDuration) return;

        IsInactivityCheckDisabled = true;
        inactivityTasks.StartTasks();
    }

    protected override void OnDestroyed() => _bus.UnSubscribeFromGlobalBus<SyncErrorEvent>(OnSyncError);

    void WatchForStandstill()
    {
        if (_lastStep is not { } last) return;

        var now = _clock.GetUtcNow();
        if (now - last > _standstill) _standstill = now - last;
        _lastStep = now;
    }

    void OnSyncError(SyncErrorEvent error)
    {
        Log.Error("Sync Error event received");
        Restart();
    }
}

/// <summary>Begins to count the time without a touch.</summary>
sealed class TaskEnableInactivityCheck() : TaskWith<RestartManager>(manager => manager.IsInactivityCheckDisabled = false);

/// <summary>Runs the boot list again.</summary>
sealed class TaskStartKernel() : TaskWith<Kernel>(kernel => kernel.StartTasks());

/// <summary>Stops the boot list and the current scene's tasks.</summary>
sealed class TaskStopKernel() : TaskWith<Kernel>(kernel => kernel.StopTasks());
