namespace Gorvash.GameData;

/// The scheduled signals of one kind of match.
public sealed class GameScheduleIdsStaticModel
{
    public string id = "";
    public string[]? schedule_ids;
}
