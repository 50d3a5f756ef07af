using Gorvash.Sim;

namespace Gorvash.GameData;

/// Records spell a list of effects as one list per field. The first of them gives the count; a shorter one repeats its
/// last entry, and a missing one gives zeros.
internal static class ParallelLists
{
    public static T? At<T>(this T[]? list, int index) => list is { Length: > 0 } ? list[Math.Clamp(index, 0, list.Length - 1)] : default;

    public static StatEffect[] StatEffects(
        string[]? application, string[]? stat, string[]? operation, float[]? amount, float[]? duration, bool[]? stackable, int[]? stacks) =>
    [
        .. (application ?? []).Select((text, i) => new StatEffect
        {
            Application = DataText.ToEnum<EStatModifierApplication>(text),
            StatType = DataText.ToEnum<EStatType>(stat.At(i)),
            Operation = DataText.ToEnum<EOperation>(operation.At(i)),
            Amount = amount.At(i).ToFP(),
            Duration = duration.At(i).ToFP(),
            IsStackable = stackable.At(i),
            MaxStacks = stacks.At(i),
        }),
    ];

    public static StatusStatEffect[] StatusStatEffects(
        string[]? application, string[]? stat, string[]? operation, float[]? amount, float[]? cadence, float[]? duration,
        bool[]? stackable, int[]? stacks) =>
    [
        .. (application ?? []).Select((text, i) => new StatusStatEffect
        {
            Application = DataText.ToEnum<EStatusStatModifierApplication>(text),
            StatusStatType = DataText.ToEnum<EStatusStatType>(stat.At(i)),
            Operation = DataText.ToEnum<EOperation>(operation.At(i)),
            Amount = amount.At(i).ToFP(),
            Cadence = cadence.At(i).ToFP(),
            Duration = duration.At(i).ToFP(),
            IsStackable = stackable.At(i),
            MaxStacks = stacks.At(i),
        }),
    ];

    public static AlteredStateConfiguration[] AlteredStates(string[]? type, float[]? duration) =>
    [
        .. (type ?? []).Select((text, i) =>
            new AlteredStateConfiguration { Type = DataText.ToEnum<eAlteredStateType>(text), Duration = duration.At(i).ToFP() }),
    ];

    /// As many pairs as both lists have entries for; of a repeated key the first counts.
    public static OrderedDictionary<string, T> Pairs<T>(string[]? keys, T[]? values)
    {
        var pairs = new OrderedDictionary<string, T>();
        foreach (var (key, value) in (keys ?? []).Zip(values ?? [])) pairs.TryAdd(key, value);
        return pairs;
    }
}
