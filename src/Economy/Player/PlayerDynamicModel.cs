/*
 * Lists ids only, not the records behind them; an array missing from the JSON stays null.
 */
using Newtonsoft.Json;

namespace Gorvash.Economy;

/// What one player owns, by id.
public sealed class PlayerDynamicModel
{
    [JsonProperty("ownedCharactersId")] public string[]? OwnedCharactersId { get; set; }
    [JsonProperty("ownedItemsId")] public string[]? OwnedItemsId { get; set; }
    [JsonProperty("ownedBuildingsId")] public string[]? OwnedBuildingsId { get; set; }
}
