namespace Gorvash.Shell;

/// <summary>By powers of a thousand. Each has its name under the key "CM_&lt;UNIT>".</summary>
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
    /// <summary>"250 million": where the game's own numbers would have a letter, the whole word.</summary>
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
