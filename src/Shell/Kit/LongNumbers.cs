namespace Gorvash.Shell;

/// <summary>The units of large numbers, by powers of a thousand. The name of each has the text key "CM_&lt;UNIT>".</summary>
enum UNIT
{
    NONE = -1, MILLION, BILLION, TRILLION, QUADRILLION, QUINTILLION, SEXTILLION, SEPTILLION, OCTILLION, NONILLION, DECILLION,
    UNDECILLION, DUODECILLION, TREDECILLION, QUATTUORDECILLION, QUINDECILLION, SEDECILLION, SEPTENDECILLION, OCTODECILLION,
    NOVENDECILLION, VIGINTILLION, UNVIGINTILLION, DUOVIGINTILLION, TRESVIGINTILLION, QUATTUORVIGINTILLION, QUINVIGINTILLION,
    SESVIGINTILLION, SEPTEMVIGINTILLION, OCTOVIGINTILLION, NOVEMVIGINTILLION, TRIGINTILLION, UNTRIGINTILLION, DUOTRIGINTILLION,
    TRESTRIGINTILLION, QUATTUORTRIGINTILLION, QUINTRIGINTILLION, SESTRIGINTILLION, SEPTENTRIGINTILLION, OCTOTRIGINTILLION,
    NOVENTRIGINTILLION, A_LOT,
}

static class LongNumbers
{
    /// <summary>Formats a number with its unit as a whole word, as in "250 million". The game's own numbers have a letter there.</summary>
    public static string ToLongInUnit(this double value, Texts texts)
    {
        var (scaled, unit) = value.InUnits();
        return (UNIT)unit switch
        {
            UNIT.NONE => $"{scaled:N0}",
            UNIT.A_LOT => texts.Get("CM_A_LOT"),
            var named => $"{scaled:N0} {texts.Get($"CM_{named}")}",
        };
    }
}
