using Gorvash.Engine.Motion;
using Gorvash.Engine.UI;

namespace Gorvash.Look;

/// The numbers of a match as texts: whole, grouped, and from a hundred million on with a unit.
public static class GameplayNumberUtils
{
    public static string ToGenericStat(double value) => value.ToShortNeverDecimalsInUnit(out _);

    public static string ToReadableSouls(double souls) =>
        (souls < 0 ? "-" : "") + Math.Abs(souls).ToShortNeverDecimalsInUnit(out var unit) + unit;

    public static string ToReadableSoulsDelta(double souls) => (souls < 0 ? "" : "+") + ToReadableSouls(souls);

    public static string ToReadableDamage(double damage) => ToReadableSouls(damage);

    public static string ToReadableHealing(double healing) => ToReadableSoulsDelta(healing);

    /// Counts the label from one amount to another.
    public static Tween DOSouls(this Label label, double from, double to, float duration) =>
        label.Node.Tween(duration, t => label.Text = ToReadableSouls(double.Lerp(from, to, t)));
}
