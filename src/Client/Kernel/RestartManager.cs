using Gorvash.Engine;

namespace Gorvash.Client.Kernel;

/// <summary>The server refused a change that the client had already made. Only a restart brings the two together again.</summary>
public readonly record struct SyncErrorEvent(int ErrorCode) : IMessageBusEvent;

/// <summary>The window has come back after it was minimised.</summary>
readonly record struct ApplicationResumedEvent : IMessageBusEvent;

public interface ITutorialState
{
    /// <summary>Somebody who reads a tutorial is not idle.</summary>
    bool IsTutorialRunning { get; }
}

/// <summary>
/// Brings the client back to a clean state: after a sync error, after long in the background, and on request.
/// It also notices a player who has gone away. What then happens is up to the two task lists.
/// </summary>
public sealed class RestartManager(TaskManager restartTasks, TaskManager inactivityTasks) : Component
{
    [Inject] readonly IMessageBusGlobalSubscriber _bus = null!;
    [Inject] readonly KernelSettings _settings = null!;

    /// <summary>Unlike a stopwatch, the computer's own clock goes on while it sleeps. The server's time jumps when it is put right.</summary>
    [Inject] readonly TimeProvider _clock = null!;

    [Inject(Optional = true)] readonly ITutorialState? _tutorial = null;

    /// <summary>While the window is minimised: when the program last took a step, and its longest wait between two of them.</summary>
    DateTimeOffset? _lastStep;
    TimeSpan _standstill;

    double _lastTouchTime;

    /// <summary>The game stops only to begin anew.</summary>
    public bool IsRestarting => restartTasks is { StartTime: > 0, BootCompleted: false };

    /// <summary>For a game whose own server stands still along with it: neither misses anything, so a long pause needs no restart.</summary>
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
    /// The window was minimised, or has come back. A program that ran on meanwhile has kept up with its match, its party and the server.
    /// It has to begin anew only if it stood still for long, as on a machine that slept.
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
