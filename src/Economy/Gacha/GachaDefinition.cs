using Newtonsoft.Json;

namespace Gorvash.Economy;

/// What can be rolled: each gacha is a list of chests, whose columns draw from named categories of prizes.
public sealed class GachaDefinition
{
    [JsonProperty("categories")] public Dictionary<string, List<PrizeCategory>> Categories { get; } = [];
    [JsonProperty("gachas")] public Dictionary<string, List<Chest>> Gachas { get; } = [];

    /// A `Json` of "%a,b,c" stands for one of a, b and c.
    public sealed record PrizeCategory([property: JsonProperty("type")] string? Type, [property: JsonProperty("json")] string? Json);

    public sealed class Chest
    {
        [JsonProperty("id")] public string? Id { get; init; }
        [JsonProperty("weight")] public int Weight { get; init; }

        /// Above 0, what the values drawn in `ForceTotalColumns` should add up to. Columns count from 1.
        [JsonProperty("force_total")] public int ForceTotal { get; init; }

        [JsonProperty("force_total_columns")] public int?[] ForceTotalColumns { get; init; } = [];
        [JsonProperty("prizes")] public PrizeChest[] Prizes { get; init; } = [];
    }

    /// One column of a chest.
    public sealed class PrizeChest
    {
        [JsonProperty("category")] public string Category { get; init; } = "";

        /// How many prizes it can still give.
        [JsonProperty("qty")] public int Quantity { get; set; }

        /// The value of each prize: "2-5", or one number.
        [JsonProperty("force_qty")] public string? Values { get; init; }

        /// The chance of each further prize.
        [JsonProperty("probability")] public double Probability { get; init; } = 1;

        [JsonProperty("hightlight")] public bool Highlight { get; init; }

        public int GetMin() => Bound(0);

        public int GetMax() => Bound(Values?.Contains('-') == true ? 1 : 0);

        int Bound(int index) => int.TryParse(Values?.Split('-')[index], out var bound) ? bound : 0;
    }
}
