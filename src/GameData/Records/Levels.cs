using System.Runtime.Serialization;
using Gorvash.Economy;
using Newtonsoft.Json;

namespace Gorvash.GameData;

/// <summary>
/// The prices of the levels of something that is levelled with tokens. Entry i is the price of going from level i to i + 1.
/// </summary>
public sealed class GameTokenEntityStaticModel
{
    public string id = "";
    [JsonProperty("auto_level_up")] public bool autoLevelUp;
    [JsonProperty("level_up_tokens")] public int[]? levelUpTokens;
    [JsonProperty("level_up_resources")] public string[]?[]? levelUpResources;
    [JsonProperty("level_up_resources_amounts")] public int[]?[]? levelUpResourcesAmounts;
    [JsonProperty("leftover_tokens_resource")] public string? leftoverTokensResource;
    [JsonProperty("leftover_tokens_resource_amount")] public int leftoverTokensResourceAmount;
    [JsonProperty("token_to_gems")] public int tokenToGems;
    public string? type;

    /// <summary>The number of levels for which all three lists have prices.</summary>
    [JsonIgnore] public int MaxLevel { get; private set; }

    /// <summary>
    /// Returns the currencies that it costs to leave a level, in addition to tokens. For a level outside the table, the nearest one counts.
    /// </summary>
    public string[] GetResourcesRequiredForLevel(int level) => levelUpResources?.ElementAtOrDefault(levelUpResources.Clamp(level)) ?? [];

    public int[] GetResourcesAmountsRequiredForLevel(int level) =>
        levelUpResourcesAmounts?.ElementAtOrDefault(levelUpResourcesAmounts.Clamp(level)) ?? [];

    /// <summary>Returns the currencies that it costs to leave a level, with their amounts, in addition to tokens.</summary>
    public IEnumerable<ResourceAmount> PriceToLeave(int level) => GetResourcesRequiredForLevel(level)
        .Select((resource, place) => new ResourceAmount(resource, GetResourcesAmountsRequiredForLevel(level).Row(place)))
        .Where(cost => cost.Resource != "");

    [OnDeserialized]
    void AfterReading(StreamingContext _)
    {
        // A single null row, and a single amount of 0, say that levels cost tokens only.
        levelUpResources = levelUpResources is [null] ? null : levelUpResources?.Select(row => row ?? [""]).ToArray();
        if (levelUpResourcesAmounts is [[0]]) levelUpResourcesAmounts = null;

        var priced = Math.Min(levelUpResources?.Length ?? int.MaxValue, levelUpResourcesAmounts?.Length ?? int.MaxValue);
        MaxLevel = Math.Min(levelUpTokens?.Length ?? 0, priced);
    }
}

/// <summary>A curve of factors, read by index.</summary>
public sealed class LevelingStaticModel
{
    public string id = "";
    public float[]? curve;

    [JsonIgnore] public float[] Curve => [.. curve ?? []];
}
