using System.Collections;

namespace Gorvash.Shell;

/// <summary>One stat per type. A modifier finds its stat by its own type, and does nothing where there is none.</summary>
sealed class StatsCollection(params IEnumerable<IStat> initial) : IEnumerable<IStat>
{
    readonly Dictionary<StatType, IStat> _stats = initial.ToDictionary(stat => stat.Type);

    public void AddStat(IStat stat) => _stats[stat.Type] = stat;

    public void AddStats(params IEnumerable<IStat> added)
    {
        foreach (var stat in added) AddStat(stat);
    }

    public bool HasStat(StatType type) => _stats.ContainsKey(type);

    public IStat GetStat(StatType type) => _stats.GetValueOrDefault(type, Stat.NullStat);

    public void AddModifier(StatModifier modifier) => GetStat(modifier.Type).AddModifier(modifier);

    public void RemoveModifier(StatModifier modifier) => GetStat(modifier.Type).DeleteModifier(modifier);

    public void AddModifierList(IEnumerable<StatModifier> modifiers)
    {
        foreach (var modifier in modifiers) AddModifier(modifier);
    }

    public void RemoveModifierList(IEnumerable<StatModifier> modifiers)
    {
        foreach (var modifier in modifiers) RemoveModifier(modifier);
    }

    public void ClearModifiersOfStat(StatType type) => GetStat(type).ClearModifiers();

    public void Clear() => _stats.Clear();

    public IEnumerator<IStat> GetEnumerator() => _stats.Values.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
