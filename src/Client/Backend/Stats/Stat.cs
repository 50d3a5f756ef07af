using Gorvash.Engine;
using R3;

namespace Gorvash.Client.Backend;

/// Each layer is rebuilt from the one below and its own modifiers. What is done to a layer directly lasts until it is next rebuilt.
public sealed class Stat(StatType type, float baseValue) : IStat, IStatLinkable
{
    /// Stands in for a stat that a character does not have.
    public static readonly IStat NullStat = new NullStat();

    readonly List<StatModifier> modifiers = [];
    readonly List<StatLinker> linkers = [];
    readonly ReactiveProperty<float> modifiedValue = new(baseValue);
    float characterValue = baseValue, equippedValue = baseValue;

    // Holds the top layer while it is rebuilt, so that observers see the outcome only.
    float? draft;

    public StatType Type => type;

    public float GetValue(EStatValueType layer) => layer switch
    {
        EStatValueType.Character => characterValue,
        EStatValueType.Equipped => equippedValue,
        _ => modifiedValue.Value,
    };

    public float GetBaseValue() => equippedValue;

    public float GetCurrentValue() => modifiedValue.Value;

    public void SetValue(EStatValueType layer, float value)
    {
        Write(layer, value);
        RebuildAbove(layer);
    }

    public void AddValue(EStatValueType layer, float value) => SetValue(layer, GetValue(layer) + value);

    public void SubstractValue(EStatValueType layer, float value) => AddValue(layer, -value);

    public void SetModifiedValue(float value) => modifiedValue.Value = value;

    public void AddToModifiedValue(float value) => modifiedValue.Value += value;

    public void SubstractFromModifiedValue(float value) => modifiedValue.Value -= value;

    /// A permanent modifier is applied once and forgotten, so it is a direct change of its layer.
    public void AddModifier(StatModifier? modifier)
    {
        if (modifier is null)
        {
            Log.Error("#Stats# Received modifier is null");
            return;
        }

        modifier.ApplyTo(this);
        if (!modifier.IsPermanent) modifiers.Add(modifier);
        RebuildAbove(modifier.ValueType);
    }

    public void DeleteModifier(StatModifier modifier)
    {
        if (!modifiers.Remove(modifier)) return;

        modifier.UnApplyFrom(this);
        RebuildAbove(modifier.ValueType);
    }

    public void ClearModifiers()
    {
        modifiers.Clear();
        RebuildAbove(EStatValueType.Character);
    }

    public void ClearModifiers(EStatValueType layer)
    {
        modifiers.RemoveAll(modifier => modifier.ValueType == layer);
        RebuildAbove(layer.Below());
    }

    /// A change of the linker's source arrives only when this stat is next rebuilt.
    public void AddLinker(StatLinker? linker)
    {
        if (linker is null)
        {
            Log.Error("#Stat# Trying to add a null linker");
            return;
        }

        linkers.Add(linker);
        linker.ApplyTo(this);
    }

    public void RemoveLinker(StatLinker? linker)
    {
        if (linker is null) Log.Error("#Stat# Trying to remove a null linker");
        else if (linkers.Remove(linker)) linker.UnApplyFrom(this);
    }

    public void ClearLinkers()
    {
        foreach (var linker in linkers.ToArray()) RemoveLinker(linker);
    }

    public Observable<float> Where(Func<float, bool> predicate) => modifiedValue.Where(predicate);

    public Observable<float> SubscribeOnValueChange() => modifiedValue;

    public Observable<float> OnValueDecreased() =>
        modifiedValue.Pairwise().Where(change => change.Current < change.Previous).Select(change => change.Current);

    /// For modifiers and linkers: changes one layer and rebuilds nothing.
    internal void Shift(EStatValueType layer, float amount)
    {
        if (layer == EStatValueType.Modified && draft is not null) draft += amount;
        else Write(layer, GetValue(layer) + amount);
    }

    void Write(EStatValueType layer, float value)
    {
        if (layer == EStatValueType.Character) characterValue = value;
        else if (layer == EStatValueType.Equipped) equippedValue = value;
        else modifiedValue.Value = value;
    }

    void RebuildAbove(EStatValueType layer)
    {
        if (layer == EStatValueType.Modified) return;
        if (layer == EStatValueType.Character)
        {
            equippedValue = characterValue;
            ApplyAll(EStatValueType.Equipped);
        }

        draft = equippedValue;
        ApplyAll(EStatValueType.Modified);
        foreach (var linker in linkers) linker.ApplyTo(this);

        var outcome = draft.Value;
        draft = null;
        modifiedValue.Value = outcome;
    }

    void ApplyAll(EStatValueType layer)
    {
        foreach (var modifier in modifiers.Where(modifier => modifier.ValueType == layer)) modifier.ApplyTo(this);
    }
}
