using Newtonsoft.Json;

namespace Gorvash.Economy;

/// A platform account that is linked to the player.
public sealed class SocialNetworkData
{
    [JsonProperty("id")] public string Id { get; set; } = "";
    [JsonProperty("social_network")] public string SocialNetwork { get; set; } = "";
    [JsonProperty("real_name")] public string RealName { get; set; } = "";
    [JsonProperty("email")] public string Email { get; set; } = "";
    [JsonProperty("extra")] public string Extra { get; set; } = "";
}
