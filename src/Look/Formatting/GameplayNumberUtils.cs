using Gorvash.Engine.Motion;
using Gorvash.Engine.UI;

namespace Gorvash.Look;

/// The numbers of a match as texts: whole, grouped, and from a hundred million on with a unit.
public static class GameplayNumberUtils
{
    /// A million, and on by thousands, beyond anything a match can count.
    static readonly string[] Units = ["M", "B", "T", "q", "Q"];

    public static string ToGenericStat(double value) => ToShort(value, out _);

    public static string ToReadableSouls(double souls) => (souls < 0 ? "-" : "") + ToShort(Math.Abs(souls), out var unit) + unit;

    public static string ToReadableSoulsDelta(double souls) => (souls < 0 ? "" : "+") + ToReadableSouls(souls);

    /// Counts the label from one amount to another.
    public static Tween DOSouls(this Label label, double from, double to, float duration) =>
        label.Node.Tween(duration, t => label.Text = ToReadableSouls(double.Lerp(from, to, t)));

    static string ToShort(double value, out string unit)
    {
        unit = "";
        if (value < 100_000_000) return value.ToString("N0");

        var index = 0;
        for (value /= 1_000_000; value >= 999.99999999 && index < Units.Length - 1; value /= 1000) index++;
        unit = Units[index];
        return value.ToString("N0");
    }
}
