namespace Gorvash.Sim;

/// A signal that is raised when the match clock shows a certain second.
[AssetKind(307)]
public sealed class ScheduleData : Asset
{
    /// Whole seconds left on the clock.
    public int Time;
    public QStringUtf8_27 Signal;

    /// Whether it is due. The signal itself waits for the verified run of the tick.
    public bool TryToTrigger(Frame frame, int secondsLeft)
    {
        if (secondsLeft != Time) return false;

        if (frame.IsVerified) frame.Signals.OnScheduledSignal(Signal);
        return true;
    }
}
