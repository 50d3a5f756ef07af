namespace Gorvash.Sim;

/// <summary>A countdown in seconds. One that was never set counts as finished.</summary>
[FrameData(509)]
public partial record struct Timer
{
    public bool IsPaused;
    /// <summary>The full duration in seconds, as it was set last.</summary>
    public FP Interval;
    /// <summary>Seconds left. May be slightly below zero when the timer has finished.</summary>
    public FP TimeLeft;

    public readonly bool HasFinished => TimeLeft <= 0;
    public readonly bool HasBeenInitialized => Interval > 0;
    public readonly bool IsActive => HasBeenInitialized && !HasFinished;
    public readonly FP TimePassed => Interval - TimeLeft;

    public void SetMaxTime(FP interval) => Interval = TimeLeft = interval;

    public void Tick(Frame frame)
    {
        if (!IsPaused && !HasFinished) TimeLeft -= frame.DeltaTime;
    }

    public void Pause() => IsPaused = true;

    public void Resume() => IsPaused = false;

    public void Reset() => TimeLeft = Interval;

    public void Finish() => TimeLeft = 0;
}
