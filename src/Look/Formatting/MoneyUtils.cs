using Gorvash.Engine;
using Gorvash.Engine.Motion;
using Gorvash.Engine.UI;

namespace Gorvash.Look;

/// <summary>Formats amounts of currencies, and other numbers that are shown like them.</summary>
public static class MoneyUtils
{
    /// <summary>Formats an amount. Only an amount below 100 that isn't whole gets decimals.</summary>
    public static string ToReadableMoney(double money)
    {
        var size = Math.Abs(money);
        var isWhole = Math.Round(money, 2) % 1 == 0;
        var number = isWhole ? size.ToShortNeverDecimalsInUnit(out var unit) : size.ToShortNoDecimalsInUnit(out unit);
        return (money < 0 ? "-" : "") + number + unit;
    }

    public static string ToReadableMoneyDelta(double money) => (money < 0 ? "" : "+") + ToReadableMoney(money);

    /// <summary>Returns red for a loss, green for a gain, and the usual text colour for zero.</summary>
    public static Colour ColourOfDelta(double money) => money < 0 ? Theme.Coral : money > 0 ? Theme.Gain : Theme.Cream;

    public static Tween DOMoney(this Label label, double from, double to, float duration) =>
        label.Node.Tween(duration, t => label.Text = ToReadableMoney(double.Lerp(from, to, t)));

    /// <summary>Counts the label from one amount to another in whole numbers.</summary>
    public static Tween DOResource(this Label label, int from, int to, float duration) =>
        label.DOValue(amount => ToReadableMoney(amount), from, to, duration);

    public static Tween DOMoneyBalance(this Label label, double from, double to, Colour positive, Colour negative, float duration) =>
        label.Node.Tween(duration, t =>
        {
            var money = double.Lerp(from, to, t);
            label.Text = ToReadableMoneyDelta(money);
            label.Colour = money < 0 ? negative : positive;
        });
}
