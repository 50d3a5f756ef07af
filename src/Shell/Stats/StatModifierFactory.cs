using System.Globalization;

namespace Gorvash.Workshop.Shell;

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

    /// Reads "12.5" as an amount, "*0.5" as a multiple and "%10" as a percentage, the same on every device.
    /// A percentage is always of the top layer, whichever is asked for.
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
