using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.GameData;

/// <summary>
/// Builds lists of effects from records, which have one list per field. The first of these gives the count. A shorter one repeats its last
/// entry, and a missing one gives zeros.
/// </summary>
internal static class ParallelLists
{
    public static StatEffect[] StatEffects(
        string[]? application, string[]? stat, string[]? operation, float[]? amount, float[]? duration, bool[]? stackable, int[]? stacks) =>
    [
        .. (application ?? []).Select((text, i) => new StatEffect
        {
            Application = DataText.ToEnum<EStatModifierApplication>(text),
            StatType = DataText.ToEnum<EStatType>(stat.SafeGet(i)),
            Operation = DataText.ToEnum<EOperation>(operation.SafeGet(i)),
            Amount = amount.SafeGet(i).ToFP(),
            Duration = duration.SafeGet(i).ToFP(),
            IsStackable = stackable.SafeGet(i),
            MaxStacks = stacks.SafeGet(i),
        }),
    ];

    public static StatusStatEffect[] StatusStatEffects(
        string[]? application, string[]? stat, string[]? operation, float[]? amount, float[]? cadence, float[]? duration,
        bool[]? stackable, int[]? stacks) =>
    [
        .. (application ?? []).Select((text, i) => new StatusStatEffect
        {
            Application = DataText.ToEnum<EStatusStatModifierApplication>(text),
            StatusStatType = DataText.ToEnum<EStatusStatType>(stat.SafeGet(i)),
            Operation = DataText.ToEnum<EOperation>(operation.SafeGet(i)),
            Amount = amount.SafeGet(i).ToFP(),
            Cadence = cadence.SafeGet(i).ToFP(),
            Duration = duration.SafeGet(i).ToFP(),
            IsStackable = stackable.SafeGet(i),
            MaxStacks = stacks.SafeGet(i),
        }),
    ];

    public static AlteredStateConfiguration[] AlteredStates(string[]? type, float[]? duration) =>
    [
        .. (type ?? []).Select((text, i) =>
            new AlteredStateConfiguration { Type = DataText.ToEnum<eAlteredStateType>(text), Duration = duration.SafeGet(i).ToFP() }),
    ];

    /// <summary>Returns as many pairs as both lists have entries for. If a key is repeated, the first one counts.</summary>
    public static OrderedDictionary<string, T> Pairs<T>(string[]? keys, T[]? values)
    {
        var pairs = new OrderedDictionary<string, T>();
        foreach (var (key, value) in (keys ?? []).Zip(values ?? [])) pairs.TryAdd(key, value);
        return pairs;
    }
}

/// <summary>Converts the floats of the game data into numbers of the simulation. Nothing else does this.</summary>
public static class DataNumbers
{
    /// <summary>
    /// Converts a float and rounds it towards zero. Scaling by a power of two is exact, so every machine gets the same number.
    /// </summary>
    public static FP ToFP(this float value) => FP.FromRaw((long)(value * 65536f));

    public static FP[] ToFPArray(this float[]? values) => [.. (values ?? []).Select(ToFP)];
}

/// <summary>Reads members of enumerations, which the game data writes with their exact names.</summary>
static class DataText
{
    public static bool IsMember<T>(string? text) where T : struct, Enum => text is not null && Enum.IsDefined(typeof(T), text);

    /// <summary>Returns the member with this name. Any other text silently gives the member 0; the data checker finds such texts.</summary>
    public static T ToEnum<T>(string? text) where T : struct, Enum => IsMember<T>(text) ? Enum.Parse<T>(text!) : default;
}
