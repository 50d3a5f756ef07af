using Gorvash.Engine.Motion;
using Gorvash.Engine.UI;

namespace Gorvash.Look;

/// <summary>Formats the numbers of a match: without decimals, with grouped digits, and from a hundred million on with a unit.</summary>
public static class GameplayNumberUtils
{
    public static string ToGenericStat(double value) => value.ToShortNeverDecimalsInUnit(out _);

    public static string ToReadableSouls(double souls) =>
        (souls < 0 ? "-" : "") + Math.Abs(souls).ToShortNeverDecimalsInUnit(out var unit) + unit;

    public static string ToReadableSoulsDelta(double souls) => (souls < 0 ? "" : "+") + ToReadableSouls(souls);

    public static string ToReadableDamage(double damage) => ToReadableSouls(damage);

    public static string ToReadableHealing(double healing) => ToReadableSoulsDelta(healing);

    /// <summary>
    /// Writes a number as `ToReadableSouls` formats it, but without allocating a string. For labels that change all through a fight.
    /// </summary>
    public static void SetWhole(this Label label, double value, bool withPlus = false)
    {
        Span<char> letters = stackalloc char[24];
        var start = withPlus ? 1 : 0;
        letters[0] = '+';
        if (value is >= 0 and < 100_000_000 && value.TryFormat(letters[start..], out var length, "N0"))
            label.SetText(letters[..(start + length)]);
        else
            label.Text = withPlus ? ToReadableSoulsDelta(value) : ToReadableSouls(value);
    }

    /// <summary>Formats a time in a match, such as "01:47".</summary>
    public static string ToMatchTime(this int seconds) => seconds.ToCronometer(leftSideFormat: "00");

    /// <summary>Writes a time such as "01:47" without allocating a string. For clocks.</summary>
    public static void SetMatchTime(this Label label, int seconds)
    {
        Span<char> letters = stackalloc char[16];
        (seconds / 60).TryFormat(letters, out var colon, "00");
        letters[colon] = ':';
        (seconds % 60).TryFormat(letters[(colon + 1)..], out var digits, "00");
        label.SetText(letters[..(colon + 1 + digits)]);
    }

    /// <summary>Counts the label from one amount to another.</summary>
    public static Tween DOSouls(this Label label, double from, double to, float duration) =>
        label.Node.Tween(duration, t => label.SetWhole(double.Lerp(from, to, t)));
}
