namespace Gorvash.Sim;

/// The schedules that run signals at set times.
[FrameData(907)]
public partial struct ScheduleManager : ISingleton
{
    /// Ids of the schedules in use.
    [AllocatedOnAdd] public FrameList<QStringUtf8_27> ScheduleIds;

    public readonly void Initialize(Frame frame, ReadOnlySpan<QStringUtf8_27> ids) => frame.Resolve(ScheduleIds).AddRange(ids);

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
