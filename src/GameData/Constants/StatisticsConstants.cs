/*
 * Builds statistic ids by joining a name with either a suffix or a hero's id. MatchStatistics
 * expands the Counted list for the heroes it is given.
 */
namespace Gorvash.GameData;

/// <summary>The pieces from which the ids of match statistics are put together.</summary>
public static class StatisticsConstants
{
    public const string SURVIVE_PREFIX = "SURVIVE";
    public const string WIN_PREFIX = "WIN";
    public const string DEFEAT_BOSS_PREFIX = "DEFEAT_BOSS";
    public const string DEFEAT_ENEMIES_PREFIX = "DEFEAT_ENEMIES";
    public const string APPLY_DAMAGE_PREFIX = "APPLY_DAMAGE";
    public const string PLAY_PREFIX = "PLAY";
    public const string TRIGGER_DEFINITIVE_PREFIX = "TRIGGER_DEFINITIVE";
    public const string BUY_GAMEPLAY_STORE_PREFIX = "BUY_GAMEPLAY_STORE";
    public const string MAX_SCORE = "MAX_SCORE";
    public const string CHARACTER_KILLED = "CHARACTER_KILLED";
    public const string ANY_SUFFIX = "_ANY";
    public const string DISCOVERED_SUFFIX = "_DISCOVERED";

    /// <summary>
    /// A name added here gets an "_ANY" id and one id per hero. DISCOVERED_SUFFIX stays out, as
    /// discoveries are not counted at the end of a match.
    /// </summary>
    static readonly string[] Counted =
    [
        PLAY_PREFIX, WIN_PREFIX, SURVIVE_PREFIX, DEFEAT_BOSS_PREFIX, DEFEAT_ENEMIES_PREFIX, APPLY_DAMAGE_PREFIX,
        TRIGGER_DEFINITIVE_PREFIX, BUY_GAMEPLAY_STORE_PREFIX, MAX_SCORE, CHARACTER_KILLED,
    ];

    /// <summary>Returns the ids of all statistics that the end of a match counts, except discoveries.</summary>
    public static IEnumerable<string> MatchStatistics(IEnumerable<string> heroIds) =>
    [
        MAX_SCORE,
        CHARACTER_KILLED,
        .. Counted.Select(name => name + ANY_SUFFIX),
        .. from name in Counted from hero in heroIds select $"{name}_{hero}",
    ];
}
