using Newtonsoft.Json;

namespace Gorvash.GameData;

/// <summary>Durations and limits that hold for all matches.</summary>
public sealed class GameMatchConfigStaticModel
{
    /// <summary>The id of the record that every match uses.</summary>
    public const string DefaultId = "default";

    public string id = "";

    /// <summary>
    /// Leads in trophies, in ascending order. A player is an underdog if a rival leads by more than the first one.
    /// The two lists of bonuses have an entry for each.
    /// </summary>
    [JsonProperty("underdog_threshold")] public int[]? underdogThreshold;
    [JsonProperty("underdog_victory_bonus")] public int[]? underdogVictoryBonus;
    [JsonProperty("underdog_loss_bonus")] public int[]? underdogLossBonus;

    /// <summary>Season points by place, the winner's first.</summary>
    [JsonProperty("gorvash_points")] public int[]? gorvashPoints;
    [JsonProperty("expiration_time")] public float expirationTime;
    [JsonProperty("match_duration")] public int matchDuration;
    [JsonProperty("gorvash_points_daily_limit")] public int gorvashPointsDailyLimit;
    [JsonProperty("party_recreation_wait_for_master_timeout")] public float partyRecreationWaitForMasterTimeout;
    [JsonProperty("party_recreation_wait_for_all_players")] public float partyRecreationWaitForAllPlayers;

    /// <summary>
    /// Returns the index of the highest threshold that the strongest rival's lead exceeds, or -1 if the player is no underdog.
    /// </summary>
    public int UnderdogRow(int elo, IEnumerable<int> rivals)
    {
        var lead = rivals.DefaultIfEmpty(elo).Max() - elo;
        return Array.FindLastIndex(underdogThreshold ?? [], threshold => lead > threshold);
    }
}

/// <summary>How the rating window of a search widens, and how long a room waits.</summary>
public sealed class GameMatchmakingStaticModel
{
    /// <summary>The id of the record for players whose league names none.</summary>
    public const string DefaultId = "DEFAULT";

    public string id = "";
    [JsonProperty("start_mmr_range")] public int startMmrRange;
    [JsonProperty("mmr_increment")] public int mmrIncrement;
    [JsonProperty("mmr_decrement")] public int mmrDecrement;
    [JsonProperty("mmr_iterations")] public int mmrIterations;
    [JsonProperty("streak_factor")] public float streakFactor;
    [JsonProperty("time_out")] public float timeOut;
    [JsonProperty("time_to_add_on_player_join")] public float timeToAddOnPlayerJoin;
    [JsonProperty("is_search_any_room_active")] public bool isSearchAnyRoomActive;
    [JsonProperty("should_search")] public bool shouldSearch;
}

/// <summary>A signal that is raised at a set time of a match.</summary>
public sealed class GameScheduleStaticModel
{
    public string id = "";
    public int time;
    public string? signal;
}

/// <summary>The scheduled signals of one kind of match.</summary>
public sealed class GameScheduleIdsStaticModel
{
    public string id = "";
    public string[]? schedule_ids;
}

/// <summary>The stickers of a match. Their numbers go over the wire.</summary>
public enum eStickerType { STICKER_LAUGH, STICKER_SAD, STICKER_ANGRY, STICKER_KISS }
