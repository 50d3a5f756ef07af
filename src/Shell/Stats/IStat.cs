using R3;

namespace Gorvash.Workshop.Shell;

/// The layers of a stat from the bottom up: its own value, that with equipment, and that with passing effects.
enum EStatValueType { Character, Equipped, Modified }

sealed class StatType(string name) : EnumBaseType(name)
{
    public static readonly StatType NONE = new(nameof(NONE)), HP = new(nameof(HP)), MAX_HP = new(nameof(MAX_HP));

    public override EnumBaseType GetDefaultValue() => NONE;
}

/// A number of a character outside a match. The heroes' stats in a match are the simulation's.
interface IStat
{
    StatType Type { get; }

    float GetValue(EStatValueType layer);

    /// With equipment, without passing effects.
    float GetBaseValue();

    float GetCurrentValue();

    void AddModifier(StatModifier? modifier);

    void DeleteModifier(StatModifier modifier);

    void ClearModifiers();

    Observable<float> Where(Func<float, bool> predicate);

    /// The current value now, and whenever it changes.
    Observable<float> SubscribeOnValueChange();

    Observable<float> OnValueDecreased();
}

interface IStatLinkable
{
    void AddLinker(StatLinker? linker);

    void RemoveLinker(StatLinker? linker);

    void ClearLinkers();
}
