/*
 * Holds one past fight as Json.NET reads it, with each JSON key named by its attribute, so that
 * renaming a property leaves the format alone. Keys absent from the JSON keep the initial values:
 * empty texts and dictionaries, zeros, false, or null for the clan's id and name and the context.
 */
using Newtonsoft.Json;

namespace Gorvash.Workshop.Shell;

/// A past fight, as the server describes it.
sealed class CombatLogEntryDynamicModel
{
    [JsonProperty("id")] public string Id { get; set; } = "";
    [JsonProperty("time")] public int Time { get; set; }
    [JsonProperty("opponentId")] public string OpponentId { get; set; } = "";
    [JsonProperty("opponentNick")] public string OpponentNick { get; set; } = "";
    [JsonProperty("opponentElo")] public int OpponentElo { get; set; }
    [JsonProperty("opponentLevel")] public int OpponentLevel { get; set; }
    [JsonProperty("opponentClanId")] public string? OpponentClanId { get; set; }
    [JsonProperty("opponentClanName")] public string? OpponentClanName { get; set; }
    /// <summary>
    /// Json.NET adds to this existing dictionary, as there is no setter. Keep the initializer:
    /// readers use the dictionary without a null check.
    /// </summary>
    [JsonProperty("opponentClanVisuals")] public Dictionary<string, string> OpponentClanVisuals { get; } = [];

    /// Any word by which fights are told apart.
    [JsonProperty("context")] public string? Context { get; set; }

    [JsonProperty("isVictory")] public bool IsVictory { get; set; }
    [JsonProperty("eloDelta")] public int EloDelta { get; set; }
    [JsonProperty("resourceDeltas")] public Dictionary<string, int> ResourceDeltas { get; } = [];
    [JsonProperty("itemDeltas")] public Dictionary<string, int> ItemDeltas { get; } = [];
    [JsonProperty("isDefense")] public bool IsDefense { get; set; }
    [JsonProperty("isRevenge")] public bool IsRevenge { get; set; }
    [JsonProperty("isRevengeAvailable")] public bool IsRevengeAvailable { get; set; }
}
