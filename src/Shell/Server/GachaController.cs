using Newtonsoft.Json;
using static Gorvash.Shell.GachaDefinition;

namespace Gorvash.Shell;

/// <summary>Rolls gachas. Drawn prizes stay used up until the definition is set again. For a fresh roll, create a new controller.</summary>
sealed class GachaController(Random random)
{
    const int TriesForANewPrize = 15, ChanceSteps = 10_000;

    static readonly JsonSerializerSettings EmptyCellsAreAbsent = new() { NullValueHandling = NullValueHandling.Ignore };

    readonly GachaDefinition _definition = new();

    /// <summary>Adds the categories and gachas in the JSON. They replace those that have the same name.</summary>
    public void SetDefinition(string json)
    {
        var added = JsonConvert.DeserializeObject<GachaDefinition>(json, EmptyCellsAreAbsent) ?? new();
        foreach (var (name, prizes) in added.Categories) _definition.Categories[name] = prizes;
        foreach (var (name, chests) in added.Gachas) _definition.Gachas[name] = chests;
    }

    public void RemoveJsonFromCategoriesPrizes(string json)
    {
        foreach (var prizes in _definition.Categories.Values) prizes.RemoveAll(prize => (prize.Json ?? "") == json);
    }

    /// <summary>Draws one of the gacha's chests by weight. Null if the gacha is unknown, or if none of its chests has a weight.</summary>
    public Chest? GetRandomChest(string gacha)
    {
        if (!_definition.Gachas.TryGetValue(gacha, out var chests)) return null;

        var rest = Below(chests.Sum(chest => chest.Weight));
        return chests.Find(chest => (rest -= chest.Weight) < 0);
    }

    /// <summary>Draws a chest and its prizes, and returns the prizes as a JSON array. Null if there is no chest.</summary>
    public string? Launch(string gacha)
    {
        if (GetRandomChest(gacha) is not { } chest) return null;

        List<PrizeResult> results = [];
        var columns = Array.ConvertAll(chest.Prizes, column => DrawColumn(column, results));
        if (chest.ForceTotal > 0)
            Force(chest.ForceTotal, [.. chest.ForceTotalColumns.OfType<int>().SelectMany(number => columns[number - 1])]);

        return JsonConvert.SerializeObject(results);
    }

    /// <summary>
    /// Draws the prizes of one column and adds them to the results. Returns those that the results didn't have yet, the latest first.
    /// </summary>
    Stack<PrizeResult> DrawColumn(PrizeChest column, List<PrizeResult> results)
    {
        Stack<PrizeResult> unique = [];
        for (; column.Quantity > 0 && Below(ChanceSteps) < column.Probability * ChanceSteps; column.Quantity--)
        {
            var prize = Draw(column);
            for (var tries = 1; tries < TriesForANewPrize && results.Exists(prize.IsSameThing); tries++) prize = Draw(column);

            if (!results.Exists(prize.IsSameThing)) unique.Push(prize);
            results.Add(prize);
        }
        return unique;
    }

    PrizeResult Draw(PrizeChest column)
    {
        var prize = OneOf(_definition.Categories[column.Category]);
        var json = prize.Json is ['%', .. var choices] ? OneOf(choices.Split(',')) : prize.Json ?? "";
        var (min, max) = (column.GetMin(), column.GetMax());
        return new PrizeResult(min, max, json, column.Highlight, prize.Type) { Value = min + Below(max - min + 1) };
    }

    /// <summary>
    /// Changes the prizes' values so that they add up to the total. Each prize in turn takes as much of the difference as its bounds allow.
    /// </summary>
    static void Force(int total, PrizeResult[] prizes)
    {
        var difference = total - prizes.Sum(prize => prize.Value);
        foreach (var prize in prizes)
        {
            if (difference == 0) return;

            var wanted = prize.Value + difference;
            prize.Value = difference > 0 ? Math.Min(wanted, prize.Max) : Math.Max(wanted, prize.Min);
            difference = wanted - prize.Value;
        }
    }

    T OneOf<T>(IReadOnlyList<T> choices) => choices[Below(choices.Count)];

    int Below(int limit) => limit > 0 ? random.Next(limit) : 0;

    sealed class PrizeResult(int min, int max, string json, bool highlight, string? type)
    {
        [JsonProperty("min")] public int Min => min;
        [JsonProperty("max")] public int Max => max;
        [JsonProperty("json")] public string Json => json;
        [JsonProperty("highlight")] public bool Highlight => highlight;
        [JsonProperty("value")] public int Value { get; set; }
        [JsonProperty("type")] public string? Type => type;

        public bool IsSameThing(PrizeResult other) => Type == other.Type && Json == other.Json;
    }
}
