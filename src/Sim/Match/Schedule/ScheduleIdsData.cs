namespace Gorvash.Sim;

/// The paths of the `ScheduleData` entries of a match.
[AssetKind(311)]
public sealed class ScheduleIdsData : Asset
{
    public const string PATH = "SCHEDULE_IDS";

    public QStringUtf8_27[] ScheduleIds = [];
}
