using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Gorvash.Server;

/// <summary>A reply's "player", as it is sent and as it is stored. Only its owner ever gets to see it.</summary>
sealed class Account
{
    [JsonProperty("id_user")] public required string Id { get; init; }
    [JsonProperty("nick")] public required string Nick { get; set; }
    [JsonProperty("avatar")] public string Avatar { get; set; } = "";
    [JsonProperty("device")] public string Device { get; set; } = "";
    [JsonProperty("country")] public string Country { get; set; } = "";
    [JsonProperty("elo")] public int Elo { get; set; }
    [JsonProperty("highest_elo")] public int HighestElo { get; set; }
    [JsonProperty("end_match_gorvash_points")] public int EndMatchGorvashPoints { get; set; }
    [JsonProperty("first_session")] public int FirstSession { get; init; }
    [JsonProperty("data_save_time")] public int SavedAt { get; set; }
    [JsonProperty("resources")] public Dictionary<string, int> Resources { get; } = [];
    [JsonProperty("social_network_data")] public Dictionary<string, SocialNetworkData> Links { get; } = [];

    /// <summary>Members that features in other assemblies add to the account.</summary>
    [JsonExtensionData] public Dictionary<string, JToken> Further { get; } = [];

    /// <summary>Refuses the call with the given code when there is too little.</summary>
    public void Pay(string resource, int amount, int codeWhenShort = GameErrorCodes.NotEnoughResources)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(amount);
        if (Balance(resource) < amount) throw new Refusal(codeWhenShort, $"{amount} {resource} are needed, {Balance(resource)} are there");

        Resources[resource] -= amount;
    }

    public void Receive(string resource, int amount)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(amount);
        if (Balance(resource) > int.MaxValue - amount) throw new Refusal(ErrorCodes.UserFillAlreadyMax, $"no more {resource} can be held");

        Resources[resource] += amount;
    }

    int Balance(string resource) => Resources.TryGetValue(resource, out var amount)
        ? amount
        : throw new Refusal(ErrorCodes.UserUnknownResource, $"the game data names {resource}, which is no currency of this player");
}
