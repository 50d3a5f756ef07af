using Newtonsoft.Json;

namespace Gorvash.Economy;

/// A friend, or a player suggested as one.
public class Friend
{
    [JsonProperty("Nick")] public string Nick { get; set; } = "";
    [JsonProperty("Avatar")] public string Avatar { get; set; } = "";
    [JsonProperty("Level")] public int Level { get; set; }
    [JsonProperty("LastConnection")] public int LastConnection { get; set; }
    [JsonProperty("todayGifted")] public bool TodayGifted { get; set; }
}

/// A friend with what this game shows of them.
public sealed class GameGorvashFriendsDynamicModel : Friend
{
    [JsonProperty("id")] public string Id { get; set; } = "";
    [JsonProperty("Elo")] public int Elo { get; set; }
    [JsonProperty("premium_season_pass")] public bool PremiumSeasonPass { get; set; }
}
