namespace Gorvash.GameData;

/// A signal that is raised at a set time of a match.
public sealed class GameScheduleStaticModel
{
    public string id = "";
    public int time;
    public string? signal;
}
