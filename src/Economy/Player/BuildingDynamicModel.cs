using Newtonsoft.Json;

namespace Gorvash.Economy;

/// One building of a player. Times are seconds of the server's clock.
public sealed class BuildingDynamicModel
{
    [JsonProperty("id")] public string Id { get; set; } = "";
    [JsonProperty("templateId")] public string TemplateId { get; set; } = "";

    /// -1 until the first build is finished.
    [JsonProperty("level")] public int Level { get; set; }

    [JsonProperty("storedResources")] public int StoredResources { get; set; }
    [JsonProperty("lastProductionTime")] public int LastProductionTime { get; set; }
    [JsonProperty("startBuildTime")] public int StartBuildTime { get; set; }
    [JsonProperty("boostStartTime")] public int BoostStartTime { get; set; }
    [JsonProperty("position")] public int Position { get; set; }

    [JsonIgnore] public bool IsBuilding { get; set; }
    [JsonIgnore] public bool IsBoosted { get; set; }

    // The two flags travel as 0 and 1.
    [JsonProperty("bIsBuilding")] int BuildingFlag { get => IsBuilding ? 1 : 0; set => IsBuilding = value != 0; }
    [JsonProperty("bIsBoosted")] int BoostedFlag { get => IsBoosted ? 1 : 0; set => IsBoosted = value != 0; }
}
