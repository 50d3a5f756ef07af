namespace Gorvash.Sim;

/// The schedules that run signals at set times.
[FrameData(907)]
public partial struct ScheduleManager : ISingleton
{
    /// Ids of the schedules in use.
    [AllocatedOnAdd] public FrameList<QStringUtf8_27> ScheduleIds;
}
