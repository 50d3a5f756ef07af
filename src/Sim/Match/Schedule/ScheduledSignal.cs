namespace Gorvash.Sim;

/// A schedule entry that has come due.
[FrameData(457)]
public partial record struct ScheduledSignal
{
    /// Id of the schedule entry that fired.
    public QStringUtf8_27 Id;
}
