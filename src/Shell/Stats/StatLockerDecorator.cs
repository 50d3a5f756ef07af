using R3;

namespace Gorvash.Shell;

/// <summary>
/// Keeps a stat's current value within bounds.
/// An amount or a multiple that would cross a bound is replaced by an amount that just reaches it.
/// </summary>
abstract class StatLockerDecorator(IStat stat) : IStat
{
    readonly Dictionary<StatModifier, List<StatModifier>> _substitutes = [];

    public StatType Type => stat.Type;

    public void AddModifier(StatModifier? modifier)
    {
        var current = stat.GetCurrentValue();
        if (modifier is AddStatModifier or MultiplyStatModifier && BoundCrossedBy(current + modifier.Contribution(current)) is { } bound)
        {
            var substitute =
                new AddStatModifier(modifier.Type, modifier.ID, bound - current, modifier.IsPermanent, EStatValueType.Modified);
            if (!_substitutes.TryAdd(modifier, [substitute])) _substitutes[modifier].Add(substitute);
            modifier = substitute;
        }

        stat.AddModifier(modifier);
    }

    public void DeleteModifier(StatModifier modifier)
    {
        foreach (var added in _substitutes.Remove(modifier, out var swapped) ? swapped : [modifier]) stat.DeleteModifier(added);
    }

    public void ClearModifiers()
    {
        _substitutes.Clear();
        stat.ClearModifiers();
    }

    public float GetValue(EStatValueType layer) => stat.GetValue(layer);
    public float GetBaseValue() => stat.GetBaseValue();
    public float GetCurrentValue() => stat.GetCurrentValue();

    public Observable<float> Where(Func<float, bool> predicate) => stat.Where(predicate);
    public Observable<float> SubscribeOnValueChange() => stat.SubscribeOnValueChange();
    public Observable<float> OnValueDecreased() => stat.OnValueDecreased();

    protected abstract float? BoundCrossedBy(float value);
}

/// <summary>At most the base value.</summary>
sealed class MaxStatLockerDecorator(IStat stat) : StatLockerDecorator(stat)
{
    protected override float? BoundCrossedBy(float value) => value > GetBaseValue() ? GetBaseValue() : null;
}

sealed class MinStatLockerDecorator(IStat stat, float minValue) : StatLockerDecorator(stat)
{
    protected override float? BoundCrossedBy(float value) => value < minValue ? minValue : null;
}

/// <summary>From 0 to the base value.</summary>
sealed class MaxAndMinStatLockerDecorator(IStat stat) : StatLockerDecorator(stat)
{
    protected override float? BoundCrossedBy(float value)
    {
        if (value > GetBaseValue()) return GetBaseValue();
        return value < 0 ? 0 : null;
    }
}
