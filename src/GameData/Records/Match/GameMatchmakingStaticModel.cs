/*
 * Holds one record of matchmaking settings as plain data that Newtonsoft.Json fills by the key
 * names in the attributes; a key that is absent from the JSON leaves its number at 0 or its flag
 * at false.
 */
using Newtonsoft.Json;

namespace Gorvash.GameData;

/// How the rating window of a search widens, and how long a room waits.
public sealed class GameMatchmakingStaticModel
{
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
