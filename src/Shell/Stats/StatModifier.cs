using System.Globalization;

namespace Gorvash.Shell;

/// <summary>
/// Adds an amount to one layer of a stat. Multiples and percentages are taken of the layer below.
/// So modifiers never compound, and their order doesn't matter.
/// </summary>
abstract class StatModifier(StatType type, string id, float value, bool permanent, EStatValueType layer)
{
    /// <summary>What `StatModifierFactory.Parse` returns for a text that it can't read.</summary>
    public static readonly StatModifier NullModifier =
        new AddStatModifier(StatType.NONE, "null modifier", 0, false, EStatValueType.Modified);

    public StatType Type => type;
    public string ID => id;
    public float Value => value;
    public bool IsPermanent => permanent;
    public EStatValueType ValueType => layer;

    public virtual void ApplyTo(Stat stat) => stat.Shift(layer, Contribution(stat.GetValue(layer.Below())));

    public virtual void UnApplyFrom(Stat stat) => stat.Shift(layer, -Contribution(stat.GetValue(layer.Below())));

    public abstract float Contribution(float below);
}

sealed class AddStatModifier(StatType type, string id, float value, bool permanent, EStatValueType layer)
    : StatModifier(type, id, value, permanent, layer)
{
    public override float Contribution(float below) => Value;
}

sealed class MultiplyStatModifier(StatType type, string id, float value, bool permanent, EStatValueType layer)
    : StatModifier(type, id, value, permanent, layer)
{
    public override float Contribution(float below) => Value * below;
}

sealed class PercentageStatModifier(StatType type, string id, float value, bool permanent, EStatValueType layer)
    : StatModifier(type, id, value, permanent, layer)
{
    public override float Contribution(float below) => Value / 100 * below;
}

/// <summary>
/// Adds a percentage, rounded to a whole number, with halves rounded to the even one. When removed, it takes away exactly what it added.
/// </summary>
sealed class RoundedPercentageStatModifier(StatType type, string id, float value, bool permanent, EStatValueType layer)
    : StatModifier(type, id, value, permanent, layer)
{
    float _applied;

    public override float Contribution(float below) => MathF.Round(Value / 100 * below, MidpointRounding.ToEven);

    public override void ApplyTo(Stat stat) => stat.Shift(ValueType, _applied = Contribution(stat.GetValue(ValueType.Below())));

    public override void UnApplyFrom(Stat stat) => stat.Shift(ValueType, -_applied);
}

static class StatLayers
{
    /// <summary>Returns the layer below this one. For the lowest layer, that is the layer itself.</summary>
    public static EStatValueType Below(this EStatValueType layer) => layer == EStatValueType.Character ? layer : layer - 1;
}

static class StatModifierFactory
{
    public static StatModifier CreateAddModifier(StatType type, string id, float value, bool permanent, EStatValueType layer) =>
        new AddStatModifier(type, id, value, permanent, layer);

    public static StatModifier CreateSubModifier(StatType type, string id, float value, bool permanent, EStatValueType layer) =>
        new AddStatModifier(type, id, -value, permanent, layer);

    public static StatModifier CreateMultModifier(StatType type, string id, float value, bool permanent, EStatValueType layer) =>
        new MultiplyStatModifier(type, id, value, permanent, layer);

    public static StatModifier CreateSubMultModifier(StatType type, string id, float value, bool permanent, EStatValueType layer) =>
        new MultiplyStatModifier(type, id, -value, permanent, layer);

    /// <summary>
    /// Reads "12.5" as an amount, "*0.5" as a multiple and "%10" as a percentage, the same on every device.
    /// A percentage always goes to the top layer, whatever `layer` is.
    /// </summary>
    public static StatModifier Parse(string? text, StatType type, bool permanent, bool round, EStatValueType layer)
    {
        var number = text is ['%' or '*', .. var rest] ? rest : text;
        if (!float.TryParse(number, CultureInfo.InvariantCulture, out var value) || !float.IsFinite(value))
            return StatModifier.NullModifier;

        return text switch
        {
            ['%', ..] when round => new RoundedPercentageStatModifier(type, "", value, permanent, EStatValueType.Modified),
            ['%', ..] => new PercentageStatModifier(type, "", value, permanent, EStatValueType.Modified),
            ['*', ..] => CreateMultModifier(type, "", value, permanent, layer),
            _ => CreateAddModifier(type, "", value, permanent, layer),
        };
    }
}
