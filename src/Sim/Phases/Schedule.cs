namespace Gorvash.Sim;

/// The paths of the `ScheduleData` entries of a match.
[AssetKind(311)]
public sealed class ScheduleIdsData : Asset
{
    public const string PATH = "SCHEDULE_IDS";

    public QStringUtf8_27[] ScheduleIds = [];
}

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

/// The schedules that run signals at set times.
[FrameData(907)]
public partial struct ScheduleManager : ISingleton
{
    /// Ids of the schedules in use.
    [AllocatedOnAdd] public FrameList<QStringUtf8_27> ScheduleIds;

    public readonly void Initialize(Frame frame, ReadOnlySpan<QStringUtf8_27> ids) => ListHelper.AddElementsToList(frame, ScheduleIds, ids);

    /// Fires the entries of this second and drops them. An id without an entry stays.
    public readonly void CheckSchedule(Frame frame, int secondsLeft)
    {
        var waiting = frame.Resolve(ScheduleIds);
        foreach (var id in waiting)
        {
            if (frame.TryFindDynamic<ScheduleData>(id, out var entry) && entry.TryToTrigger(frame, secondsLeft)) waiting.Remove(id);
        }
    }
}

/// A schedule entry that has come due.
[FrameData(457)]
public partial record struct ScheduledSignal
{
    /// Id of the schedule entry that fired.
    public QStringUtf8_27 Id;
}

public interface ISignalOnScheduledSignal : ISignal
{
    void OnScheduledSignal(Frame frame, QStringUtf8_27 scheduledSignal);
}

/// Fills the schedule when the match starts.
public sealed class ScheduleSystem : SignalSystem
{
    public override void Initialize(Frame frame)
    {
        if (frame.DynamicAssets.TryFind<ScheduleIdsData>(ScheduleIdsData.PATH, out var data)
            && frame.TryGetSingleton<ScheduleManager>(out var schedule))
            schedule.Value.Initialize(frame, data.ScheduleIds);
    }
}
