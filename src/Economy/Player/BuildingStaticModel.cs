using Newtonsoft.Json;

namespace Gorvash.Economy;

/// A kind of building. Its lists have one entry per level, 0 being the first built level.
public sealed class BuildingStaticModel
{
    [JsonProperty("id")] public string Id { get; set; } = "";
    [JsonProperty("name")] public string Name { get; set; } = "";
    [JsonProperty("width")] public int Width { get; set; }
    [JsonProperty("height")] public int Height { get; set; }
    [JsonProperty("category")] public string? Category { get; set; }
    [JsonProperty("worker_required")] public string WorkerRequired { get; set; } = ResourceStaticModel.None;
    [JsonProperty("build_resource_1")] public string[] BuildResource1 { get; set; } = [];

    [JsonProperty("build_cost_1", ItemConverterType = typeof(RoundedIntConverter))]
    public int[] BuildCost1 { get; set; } = [];

    [JsonProperty("build_resource_2")] public string[] BuildResource2 { get; set; } = [];

    [JsonProperty("build_cost_2", ItemConverterType = typeof(RoundedIntConverter))]
    public int[] BuildCost2 { get; set; } = [];

    /// Seconds. 0 builds at once, and a negative value marks a level that cannot be built.
    [JsonProperty("build_duration", ItemConverterType = typeof(RoundedIntConverter))]
    public int[] BuildDuration { get; set; } = [];

    [JsonProperty("experience_reward", ItemConverterType = typeof(RoundedIntConverter))]
    public int[] ExperienceReward { get; set; } = [];

    [JsonProperty("main_building_requeriment", ItemConverterType = typeof(RoundedIntConverter))]
    public int[] MainBuildingRequirement { get; set; } = [];

    /// By the main building's level, not this building's.
    [JsonProperty("max_per_main_building_level", ItemConverterType = typeof(RoundedIntConverter))]
    public int[] MaxPerMainBuildingLevel { get; set; } = [];

    [JsonProperty("resource_produced")] public string[] ResourceProduced { get; set; } = [];

    /// Units per hour. 0 makes the building a plain store.
    [JsonProperty("resource_production", ItemConverterType = typeof(RoundedIntConverter))]
    public int[] ResourceProduction { get; set; } = [];

    [JsonProperty("resource_storage", ItemConverterType = typeof(RoundedIntConverter))]
    public int[] ResourceStorage { get; set; } = [];

    [JsonProperty("boost_cost", ItemConverterType = typeof(RoundedIntConverter))] public int[] BoostCost { get; set; } = [];
    [JsonProperty("boost_duration")] public int BoostDuration { get; set; }
    [JsonProperty("boost_factor")] public double BoostFactor { get; set; }

    /// The building has a store of its own, instead of sharing its room with the warehouse.
    [JsonProperty("produce_when_full")] public bool ProduceWhenFull { get; set; }
}
