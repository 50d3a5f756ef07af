using R3;

namespace Gorvash.Shell;

/// <summary>The layers of a stat from the bottom up: its own value, that with equipment, and that with passing effects.</summary>
enum EStatValueType { Character, Equipped, Modified }

sealed class StatType(string name) : EnumBaseType(name)
{
    public static readonly StatType NONE = new(nameof(NONE)), HP = new(nameof(HP)), MAX_HP = new(nameof(MAX_HP));

    public override EnumBaseType GetDefaultValue() => NONE;
}

/// <summary>A number of a character outside a match. The heroes' stats in a match are the simulation's.</summary>
interface IStat
{
    StatType Type { get; }

    float GetValue(EStatValueType layer);

    /// <summary>With equipment, without passing effects.</summary>
    float GetBaseValue();

    float GetCurrentValue();

    void AddModifier(StatModifier? modifier);

    void DeleteModifier(StatModifier modifier);

    void ClearModifiers();

    Observable<float> Where(Func<float, bool> predicate);

    /// <summary>The current value now, and whenever it changes.</summary>
    Observable<float> SubscribeOnValueChange();

    Observable<float> OnValueDecreased();
}

interface IStatLinkable
{
    void AddLinker(StatLinker? linker);

    void RemoveLinker(StatLinker? linker);

    void ClearLinkers();
}

/// <summary>
/// A stat in three layers. Each layer is rebuilt from the one below and its own modifiers.
/// A direct change of a layer lasts until the layer is next rebuilt.
/// </summary>
sealed class Stat(StatType type, float baseValue) : IStat, IStatLinkable
{
    /// <summary>Used in place of a stat that a character doesn't have.</summary>
    public static readonly IStat NullStat = new NullStat();

    readonly List<StatModifier> _modifiers = [];
    readonly List<StatLinker> _linkers = [];
    readonly ReactiveProperty<float> _modifiedValue = new(baseValue);
    float _characterValue = baseValue, _equippedValue = baseValue;

    // The top layer's value during a rebuild. Observers see only the final one.
    float? _draft;

    public StatType Type => type;

    public float GetValue(EStatValueType layer) => layer switch
    {
        EStatValueType.Character => _characterValue,
        EStatValueType.Equipped => _equippedValue,
        _ => _modifiedValue.Value,
    };

    public float GetBaseValue() => _equippedValue;

    public float GetCurrentValue() => _modifiedValue.Value;

    public void SetValue(EStatValueType layer, float value)
    {
        Write(layer, value);
        RebuildAbove(layer);
    }

    public void AddValue(EStatValueType layer, float value) => SetValue(layer, GetValue(layer) + value);

    public void SubstractValue(EStatValueType layer, float value) => AddValue(layer, -value);

    public void SetModifiedValue(float value) => _modifiedValue.Value = value;

    public void AddToModifiedValue(float value) => _modifiedValue.Value += value;

    public void SubstractFromModifiedValue(float value) => _modifiedValue.Value -= value;

    /// <summary>A permanent modifier is applied once and forgotten, so it is a direct change of its layer.</summary>
    public void AddModifier(StatModifier? modifier)
    {
        if (modifier is null)
        {
            Log.Error("#Stats# Received modifier is null");
            return;
        }

        modifier.ApplyTo(this);
        if (!modifier.IsPermanent) _modifiers.Add(modifier);
        RebuildAbove(modifier.ValueType);
    }

    public void DeleteModifier(StatModifier modifier)
    {
        if (!_modifiers.Remove(modifier)) return;

        modifier.UnApplyFrom(this);
        RebuildAbove(modifier.ValueType);
    }

    public void ClearModifiers()
    {
        _modifiers.Clear();
        RebuildAbove(EStatValueType.Character);
    }

    public void ClearModifiers(EStatValueType layer)
    {
        _modifiers.RemoveAll(modifier => modifier.ValueType == layer);
        RebuildAbove(layer.Below());
    }

    /// <summary>
    /// Adds a linker, which adds something of another stat to this one.
    /// If the other stat changes, this one follows only when it is next rebuilt.
    /// </summary>
    public void AddLinker(StatLinker? linker)
    {
        if (linker is null)
        {
            Log.Error("#Stat# Trying to add a null linker");
            return;
        }

        _linkers.Add(linker);
        linker.ApplyTo(this);
    }

    public void RemoveLinker(StatLinker? linker)
    {
        if (linker is null) Log.Error("#Stat# Trying to remove a null linker");
        else if (_linkers.Remove(linker)) linker.UnApplyFrom(this);
    }

    public void ClearLinkers()
    {
        foreach (var linker in _linkers.ToArray()) RemoveLinker(linker);
    }

    public Observable<float> Where(Func<float, bool> predicate) => _modifiedValue.Where(predicate);

    public Observable<float> SubscribeOnValueChange() => _modifiedValue;

    public Observable<float> OnValueDecreased() =>
        _modifiedValue.Pairwise().Where(change => change.Current < change.Previous).Select(change => change.Current);

    /// <summary>For modifiers and linkers: changes one layer and rebuilds nothing.</summary>
    internal void Shift(EStatValueType layer, float amount)
    {
        if (layer == EStatValueType.Modified && _draft is not null) _draft += amount;
        else Write(layer, GetValue(layer) + amount);
    }

    void Write(EStatValueType layer, float value)
    {
        if (layer == EStatValueType.Character) _characterValue = value;
        else if (layer == EStatValueType.Equipped) _equippedValue = value;
        else _modifiedValue.Value = value;
    }

    void RebuildAbove(EStatValueType layer)
    {
        if (layer == EStatValueType.Modified) return;
        if (layer == EStatValueType.Character)
        {
            _equippedValue = _characterValue;
            ApplyAll(EStatValueType.Equipped);
        }

        _draft = _equippedValue;
        ApplyAll(EStatValueType.Modified);
        foreach (var linker in _linkers) linker.ApplyTo(this);

        var outcome = _draft.Value;
        _draft = null;
        _modifiedValue.Value = outcome;
    }

    void ApplyAll(EStatValueType layer)
    {
        foreach (var modifier in _modifiers.Where(modifier => modifier.ValueType == layer)) modifier.ApplyTo(this);
    }
}

/// <summary>Always 0, whatever is done to it.</summary>
sealed class NullStat : IStat
{
    public StatType Type => StatType.NONE;

    public float GetValue(EStatValueType layer) => 0;
    public float GetBaseValue() => 0;
    public float GetCurrentValue() => 0;

    public void AddModifier(StatModifier? modifier) { }
    public void DeleteModifier(StatModifier modifier) { }
    public void ClearModifiers() { }

    public Observable<float> Where(Func<float, bool> predicate) => Observable.Empty<float>();
    public Observable<float> SubscribeOnValueChange() => Observable.Empty<float>();
    public Observable<float> OnValueDecreased() => Observable.Empty<float>();
}

/// <summary>Adds an amount to a stat that depends on the current value of another stat.</summary>
abstract class StatLinker(IStat source)
{
    public IStat Stat => source;

    public abstract void ApplyTo(Stat target);

    public abstract void UnApplyFrom(Stat target);
}

sealed class RatioBasedLinker(IStat source, float ratio) : StatLinker(source)
{
    public int Value => (int)(Stat.GetCurrentValue() * ratio);

    public override void ApplyTo(Stat target) => target.Shift(EStatValueType.Modified, Value);

    public override void UnApplyFrom(Stat target) => target.Shift(EStatValueType.Modified, -Value);
}
