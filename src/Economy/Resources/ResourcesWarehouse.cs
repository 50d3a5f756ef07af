using Newtonsoft.Json;

namespace Gorvash.Economy;

/// <summary>
/// How much one player has of every resource, and what resources and time cost in the premium currency. It doesn't
/// know capacities; callers have to check them.
/// </summary>
public sealed class ResourcesWarehouse
{
    readonly Dictionary<string, int> _amounts = [];
    readonly Dictionary<string, ResourceStaticModel> _definitions = [];

    public void Init(string json) => InitWithArray(JsonConvert.DeserializeObject<ResourceStaticModel[]>(json) ?? []);

    /// <summary>Adds definitions of resources, and sets each of these resources to its initial amount.</summary>
    public void InitWithArray(IEnumerable<ResourceStaticModel> resources)
    {
        foreach (var resource in resources)
        {
            _definitions[resource.Id] = resource;
            _amounts[resource.Id] = resource.Initial;
        }
    }

    public int Get(string id) => _amounts.GetValueOrDefault(id);

    public void Set(string id, int amount) => _amounts[id] = amount;

    public ResourceStaticModel? GetDefinition(string id) => _definitions.GetValueOrDefault(id);

    /// <summary>Takes an amount away. If there isn't enough, returns false and changes nothing.</summary>
    public bool Spend(string id, int amount)
    {
        if (amount < 0 || Get(id) < amount) return false;

        _amounts[id] = Get(id) - amount;
        return true;
    }

    /// <summary>Adds an amount. If the sum would be too large for an integer, returns false and changes nothing.</summary>
    public bool Store(string id, int amount)
    {
        if (amount < 0 || (long)Get(id) + amount > int.MaxValue) return false;

        _amounts[id] = Get(id) + amount;
        return true;
    }

    public string GetPremiumId() => _definitions.Values.LastOrDefault(resource => resource.Premium)?.Id ?? "";

    public int GetPremium() => Get(GetPremiumId());

    /// <summary>
    /// Returns what an amount costs in the premium currency. 0 for a negative amount, and for a resource without a definition.
    /// </summary>
    public int CalculateConversionToPremium(string id, int amount) => PriceOf(GetDefinition(id), amount);

    public static int PriceOf(ResourceStaticModel? resource, int amount)
    {
        if (amount < 0 || resource is null or { Id: ResourceStaticModel.None }) return 0;

        return resource.InterpolateConversion
            ? InterpolatedValueByRange(amount, resource.PremiumConversionRange, resource.PremiumConversionValue)
            : ValueByRange(amount, resource.PremiumConversionRange, resource.PremiumConversionValue);
    }

    /// <summary>Returns the value of the highest threshold that the amount reaches, or 0 if it reaches none.</summary>
    public static int ValueByRange(int amount, int[]? thresholds, int[]? values) =>
        thresholds is null || amount < thresholds.Row(0) ? 0 : values.Row(HighestRowReached(amount, thresholds, except: -1));

    /// <summary>Returns a value on straight lines from (0, 0) through every row and on beyond the last, rounded up.</summary>
    public static int InterpolatedValueByRange(int amount, int[]? thresholds, int[]? values)
    {
        if (thresholds is not [var first, ..] || values is null) return 0;
        if (amount < first) return Between((0, 0), (first, values.Row(0)));

        var upper = thresholds.Length - 1;
        for (var row = 0; row < thresholds.Length; row++)
            if (thresholds[row] > amount && thresholds[row] < thresholds[upper]) upper = row;

        var lower = HighestRowReached(amount, thresholds, except: upper);
        return Between((thresholds[lower], values.Row(lower)), (thresholds[upper], values.Row(upper)));

        int Between((int Amount, int Value) low, (int Amount, int Value) high)
        {
            // Two rows with the same threshold give NaN here, which converts to 0.
            var t = (amount - low.Amount) / (double)(high.Amount - low.Amount);
            return (int)Math.Ceiling(t * high.Value + low.Value * (1 - t));
        }
    }

    static int HighestRowReached(int amount, int[] thresholds, int except)
    {
        var chosen = 0;
        for (var row = 0; row < thresholds.Length; row++)
            if (row != except && thresholds[row] <= amount && thresholds[row] >= thresholds[chosen]) chosen = row;
        return chosen;
    }
}

public readonly record struct ResourceAmount(string Resource, int Amount);
