namespace Gorvash.Sim;

/// A signal that is raised when the match clock shows a certain second.
[AssetKind(307)]
public sealed class ScheduleData : Asset
{
    /// Whole seconds left on the clock.
    public int Time;
    public QStringUtf8_27 Signal;

    /// Whether it is due. What the signal brings shows only once the tick is verified.
    public bool TryToTrigger(Frame frame, int secondsLeft)
    {
        if (secondsLeft != Time) return false;

        using (frame.WithholdUntilVerified()) frame.Signals.OnScheduledSignal(Signal);
        return true;
    }
}
