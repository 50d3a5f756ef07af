using Gorvash.Engine;

namespace Gorvash.Client.Kernel;

/// Brings the client back to a clean state: after a sync error, after long in the background, and on request.
/// It also notices a player who has gone away. What then happens is up to the two task lists.
public sealed class RestartManager(TaskManager restartTasks, TaskManager inactivityTasks) : Component
{
    [Inject] readonly IMessageBusGlobalSubscriber bus = null!;
    [Inject] readonly KernelSettings settings = null!;
    [Inject] readonly ITimeProvider serverTime = null!;
    [Inject(Optional = true)] readonly ITutorialState? tutorial = null;

    int? pauseTime;
    double lastTouchTime;

    /// For whoever sends the player to another program for a while.
    public bool IsMinimizedCheckDisabled { get; set; }

    public bool IsInactivityCheckDisabled
    {
        get;
        set
        {
            field = value;
            if (!value) lastTouchTime = Clock.Time;
        }
    } = true;

    public void Restart()
    {
        IsMinimizedCheckDisabled = false;
        IsInactivityCheckDisabled = true;
        restartTasks.StartTasks();
    }

    /// The window was minimised, or has come back.
    public void OnApplicationPause(bool paused)
    {
        var secondsAway = serverTime.Time - pauseTime;
        pauseTime = paused ? serverTime.Time : null;
        if (paused) return;

        if (!IsMinimizedCheckDisabled && secondsAway >= settings.MaxMinimizedDuration) Restart();
        else lastTouchTime = Clock.Time;
    }

    protected override void OnCreated() => bus.SubscribeToGlobalBus<SyncErrorEvent>(OnSyncError);

    protected override void OnUpdate()
    {
        if (IsInactivityCheckDisabled) return;

        if (Tree.Input.IsInUse) lastTouchTime = Clock.Time;
        if (tutorial?.IsTutorialRunning == true) return;
        if (Clock.Time - lastTouchTime < settings.MaxInactivityDuration) return;

        IsInactivityCheckDisabled = true;
        inactivityTasks.StartTasks();
    }

    protected override void OnDestroyed() => bus.UnSubscribeFromGlobalBus<SyncErrorEvent>(OnSyncError);

    void OnSyncError(SyncErrorEvent error)
    {
        Log.Error("Sync Error event received");
        Restart();
    }
}
