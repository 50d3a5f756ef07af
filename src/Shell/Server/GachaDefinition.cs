using Newtonsoft.Json;

namespace Gorvash.Shell;

/// <summary>What can be rolled: each gacha is a list of chests, whose columns draw from named categories of prizes.</summary>
sealed class GachaDefinition
{
    [JsonProperty("categories")] public Dictionary<string, List<PrizeCategory>> Categories { get; } = [];
    [JsonProperty("gachas")] public Dictionary<string, List<Chest>> Gachas { get; } = [];

    /// <summary>A prize that can be drawn. If `Json` is "%a,b,c", one of a, b and c is drawn.</summary>
    public sealed record PrizeCategory([property: JsonProperty("type")] string? Type, [property: JsonProperty("json")] string? Json);

    public sealed class Chest
    {
        [JsonProperty("id")] public string? Id { get; init; }
        [JsonProperty("weight")] public int Weight { get; init; }

        /// <summary>If it is above 0, the values drawn in `ForceTotalColumns` should add up to it. Columns count from 1.</summary>
        [JsonProperty("force_total")] public int ForceTotal { get; init; }

        [JsonProperty("force_total_columns")] public int?[] ForceTotalColumns { get; init; } = [];
        [JsonProperty("prizes")] public PrizeChest[] Prizes { get; init; } = [];
    }

    /// <summary>One column of a chest.</summary>
    public sealed class PrizeChest
    {
        [JsonProperty("category")] public string Category { get; init; } = "";

        /// <summary>How many prizes the column can still give.</summary>
        [JsonProperty("qty")] public int Quantity { get; set; }

        /// <summary>The value of each prize: "2-5", or one number.</summary>
        [JsonProperty("force_qty")] public string? Values { get; init; }

        /// <summary>The chance of each further prize.</summary>
        [JsonProperty("probability")] public double Probability { get; init; } = 1;

        [JsonProperty("hightlight")] public bool Highlight { get; init; }

        public int GetMin() => Bound(0);

        public int GetMax() => Bound(Values?.Contains('-') == true ? 1 : 0);

        int Bound(int index) => int.TryParse(Values?.Split('-')[index], out var bound) ? bound : 0;
    }
}
