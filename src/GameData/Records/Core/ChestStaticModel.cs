namespace Gorvash.GameData;

/// A chest template; it takes `time_to_open` seconds to open.
public sealed class ChestStaticModel
{
    public string id = "";
    public string? gacha;
    public int time_to_open;
    public string? icon;
    public string? name;
}
