namespace Gorvash.GameData;

/// One relic of the shop in a match: its skills and prices, and when it may be offered.
public sealed class GameRelicStaticModel
{
    public string id = "";
    public string? skill;
    public string[]? skills;
    public int max_level;
    public int[]? cost_by_level;
    public string? rarity;
    public string[]? needed_relics;
    public string[]? banned_relics;
    public string[]? any_needed_relics;
    public string? min_elo_range_needed;
    public string[]? unlock_by_heroes;
}
