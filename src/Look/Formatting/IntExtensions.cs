namespace Gorvash.Look;

/// <summary>The two forms that all numbers on screens are made of. Both group digits as the player's machine does.</summary>
public static class IntExtensions
{
    const string ALot = "[X]";

    /// <summary>A million, and on by thousands.</summary>
    static readonly string[] Units =
    [
        "M", "B", "T", "q", "Q", "s", "S", "o", "N", "d", "U", "D", "Td", "qd", "Qd", "sd", "Sd", "Od", "Nd", "V",
        "Uv", "Dv", "Tv", "qv", "Qv", "sv", "Sv", "Ov", "Nv", "Tg", "Ut", "Dt", "Tt", "qt", "Qt", "st", "St", "Ot", "Nt",
    ];

    public static string ToDotSeparated(this int value, string format = "N0") => value.ToString(format);

    /// <summary>Whole, and from a hundred million on with a unit, which comes apart so that it can have a style of its own.</summary>
    public static string ToShortNeverDecimalsInUnit(this double value, out string unit)
    {
        var (scaled, index) = value.InUnits();
        unit = Units.ElementAtOrDefault(index) ?? "";
        return index == Units.Length ? ALot : scaled.ToString("N0");
    }

    /// <summary>The same, but with two decimals below a hundred.</summary>
    public static string ToShortNoDecimalsInUnit(this double value, out string unit)
    {
        var whole = value.ToShortNeverDecimalsInUnit(out unit);
        return value < 100 ? value.ToString("N2") : whole;
    }

    /// <summary>The unit is -1 for none, 0 for millions, and one past the last for more than has a name.</summary>
    public static (double Scaled, int Unit) InUnits(this double value)
    {
        if (value < 100_000_000) return (value, -1);

        var unit = 0;
        for (value /= 1_000_000; value >= 999.99999999 && unit < Units.Length; value /= 1000) unit++;
        return (value, unit);
    }
}
