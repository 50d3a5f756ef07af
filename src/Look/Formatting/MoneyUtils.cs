using Gorvash.Engine;
using Gorvash.Engine.Motion;
using Gorvash.Engine.UI;

namespace Gorvash.Look;

/// <summary>Amounts of currencies, and of whatever is shown like them.</summary>
public static class MoneyUtils
{
    /// <summary>With decimals only where the amount has any.</summary>
    public static string ToReadableMoney(double money)
    {
        var size = Math.Abs(money);
        var isWhole = Math.Round(money, 2) % 1 == 0;
        var number = isWhole ? size.ToShortNeverDecimalsInUnit(out var unit) : size.ToShortNoDecimalsInUnit(out unit);
        return (money < 0 ? "-" : "") + number + unit;
    }

    public static string ToReadableMoneyDelta(double money) => (money < 0 ? "" : "+") + ToReadableMoney(money);

    /// <summary>Nothing gained is nothing to cheer.</summary>
    public static Colour ColourOfDelta(double money) => money < 0 ? Theme.Coral : money > 0 ? Theme.Gain : Theme.Cream;

    public static Tween DOMoney(this Label label, double from, double to, float duration) =>
        label.Node.Tween(duration, t => label.Text = ToReadableMoney(double.Lerp(from, to, t)));

    /// <summary>Counts in whole steps.</summary>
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
