namespace Gorvash.Look;

/// <summary>The number formats that all texts on screens are built from. They group digits as the player's machine does.</summary>
public static class IntExtensions
{
    const string ALot = "[X]";

    /// <summary>The units, from a million on. Each is a thousand times the one before.</summary>
    static readonly string[] Units =
    [
        "M", "B", "T", "q", "Q", "s", "S", "o", "N", "d", "U", "D", "Td", "qd", "Qd", "sd", "Sd", "Od", "Nd", "V",
        "Uv", "Dv", "Tv", "qv", "Qv", "sv", "Sv", "Ov", "Nv", "Tg", "Ut", "Dt", "Tt", "qt", "Qt", "st", "St", "Ot", "Nt",
    ];

    public static string ToDotSeparated(this int value, string format = "N0") => value.ToString(format);

    /// <summary>
    /// Formats a number without decimals. From a hundred million on it is scaled to a unit, which is
    /// returned apart so that it can have its own style.
    /// </summary>
    public static string ToShortNeverDecimalsInUnit(this double value, out string unit)
    {
        var (scaled, index) = value.InUnits();
        unit = Units.ElementAtOrDefault(index) ?? "";
        return index == Units.Length ? ALot : scaled.ToString("N0");
    }

    /// <summary>Formats a number like `ToShortNeverDecimalsInUnit`, but with two decimals if it is below 100.</summary>
    public static string ToShortNoDecimalsInUnit(this double value, out string unit)
    {
        var whole = value.ToShortNeverDecimalsInUnit(out unit);
        return value < 100 ? value.ToString("N2") : whole;
    }

    /// <summary>
    /// Scales a number to a unit. The unit is -1 if there is none, 0 for millions, and one
    /// past the last if the number is too large for all.
    /// </summary>
    public static (double Scaled, int Unit) InUnits(this double value)
    {
        if (value < 100_000_000) return (value, -1);

        var unit = 0;
        for (value /= 1_000_000; value >= 999.99999999 && unit < Units.Length; value /= 1000) unit++;
        return (value, unit);
    }
}
