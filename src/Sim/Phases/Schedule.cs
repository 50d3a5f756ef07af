namespace Gorvash.Sim;

/// <summary>The paths of the `ScheduleData` entries of a match.</summary>
[AssetKind(311)]
public sealed class ScheduleIdsData : Asset
{
    public const string PATH = "SCHEDULE_IDS";

    public QStringUtf8_27[] ScheduleIds = [];
}

/// <summary>A signal that is raised when the match clock shows a certain second.</summary>
[AssetKind(307)]
public sealed class ScheduleData : Asset
{
    /// <summary>The signal is raised when the match clock has this many seconds left.</summary>
    public int Time;
    public QStringUtf8_27 Signal;

    /// <summary>Raises the signal and returns true if it is due. What the signal spawns appears only once the tick is verified.</summary>
    public bool TryToTrigger(Frame frame, int secondsLeft)
    {
        if (secondsLeft != Time) return false;

        using (frame.WithholdUntilVerified()) frame.Signals.OnScheduledSignal(Signal);
        return true;
    }
}

/// <summary>The scheduled signals that haven't been raised yet.</summary>
[FrameData(907)]
public partial struct ScheduleManager : ISingleton
{
    /// <summary>Ids of the `ScheduleData` entries that are still to come.</summary>
    [AllocatedOnAdd] public FrameList<QStringUtf8_27> ScheduleIds;

    public readonly void Initialize(Frame frame, ReadOnlySpan<QStringUtf8_27> ids) => ListHelper.AddElementsToList(frame, ScheduleIds, ids);

    /// <summary>Raises the signals due at this second, and removes their ids. An id without a `ScheduleData` stays in the list.</summary>
    public readonly void CheckSchedule(Frame frame, int secondsLeft)
    {
        var waiting = frame.Resolve(ScheduleIds);
        foreach (var id in waiting)
        {
            if (frame.TryFindDynamic<ScheduleData>(id, out var entry) && entry.TryToTrigger(frame, secondsLeft)) waiting.Remove(id);
        }
    }
}

/// <summary>A schedule entry that has come due.</summary>
[FrameData(457)]
public partial record struct ScheduledSignal
{
    /// <summary>Id of the schedule entry that fired.</summary>
    public QStringUtf8_27 Id;
}

public interface ISignalOnScheduledSignal : ISignal
{
    void OnScheduledSignal(Frame frame, QStringUtf8_27 scheduledSignal);
}

/// <summary>Fills the schedule when the match starts.</summary>
public sealed class ScheduleSystem : SignalSystem
{
    public override void Initialize(Frame frame)
    {
        if (frame.DynamicAssets.TryFind<ScheduleIdsData>(ScheduleIdsData.PATH, out var data)
            && frame.TryGetSingleton<ScheduleManager>(out var schedule))
            schedule.Value.Initialize(frame, data.ScheduleIds);
    }
}
