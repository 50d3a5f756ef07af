using Gorvash.Engine;
using Gorvash.Engine.Motion;
using Gorvash.Engine.UI;
using static System.FormattableString;

namespace Gorvash.Look;

/// <summary>Formats levels, stats and counts. Texts with tags are for labels that are `Rich`.</summary>
public static class GorvashNumberUtils
{
    /// <summary>Returns "Level 07", with the number `size` times as large as the word.</summary>
    public static string ToReadableLevel(int level, float size, Texts texts) => texts.Get("UI_LEVEL_FORMAT", Sized(level, size));

    public static string ToReadableLevelShort(int level, float size, Texts texts) => texts.Get("UI_LEVEL_SHORT_FORMAT", Sized(level, size));

    public static string ToPercentageValueFormat(float percentage) => $"<b>{percentage:0.##}%</b>";

    /// <summary>Returns how far a multiplier is from 1, in percent and without a sign: "20%" for 0.8.</summary>
    public static string ToReadableStatPerc(float multiplier) => ToPercentageValueFormat(MathF.Abs(multiplier - 1) * 100);

    public static string ToReadableStatFlat(float value) => MoneyUtils.ToReadableMoney(value);

    public static string ToReadableStatFlatRounded(float value) => MoneyUtils.ToReadableMoney(MathF.Round(value));

    public static string ToReadableResource(int amount) => MoneyUtils.ToReadableMoney(amount);

    public static Tween DOValue(this Label label, Func<int, string> textOf, int from, int to, float duration) =>
        label.Node.Tween(duration, t => label.Text = textOf((int)Math.Round(double.Lerp(from, to, t))));

    /// <summary>Counts the first number of a text such as "620/800" from one value to another.</summary>
    public static Tween DOValueSlash(this Label label, int from, int max, int to, float duration) =>
        label.DOValue(amount => $"{ToReadableResource(amount)}/{ToReadableResource(max)}", from, to, duration);

    static string Sized(int level, float size) => Invariant($"<size={size}em>{level:00}</size>");
}
