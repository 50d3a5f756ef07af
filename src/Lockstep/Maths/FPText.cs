/*
 * Parsing collects the digits as one integer with a decimal exponent, scales it to raw units and
 * rounds once at the end. Formatting looks for the shortest fraction that the same rounding turns
 * back into the same raw value.
 */
using System.Globalization;

namespace Gorvash.Lockstep;

/// <summary>Converts decimal text to raw fixed-point values and back, with integer arithmetic only.</summary>
internal static class FPText
{
    /// <summary>How many significant digits are read. More can't change the result, and would overflow the sum.</summary>
    const int MaxDigits = 30;

    public static bool TryParse(ReadOnlySpan<char> text, out long raw)
    {
        raw = 0;
        text = text.Trim();
        var negative = text.StartsWith('-');
        if (negative || text.StartsWith('+')) text = text[1..];

        long exponent = 0;
        if (text.IndexOfAny('e', 'E') is var mark and >= 0)
        {
            if (!int.TryParse(text[(mark + 1)..], NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var given)) return false;
            exponent = given;
            text = text[..mark];
        }

        UInt128 digits = 0;
        var significant = 0;
        bool afterPoint = false, anyDigit = false;
        foreach (var letter in text)
        {
            if (letter == '.' && !afterPoint)
            {
                afterPoint = true;
                continue;
            }

            if (!char.IsAsciiDigit(letter)) return false;
            anyDigit = true;
            if (afterPoint) exponent--;
            if (significant < MaxDigits) digits = digits * 10 + (uint)(letter - '0');
            else exponent++;
            if (digits > 0) significant++;
        }

        if (!anyDigit) return false;
        // Zero has to leave here, because the loop below would never make it grow and would run
        // through the whole exponent. Below -37, even 30 digits round to zero.
        if (digits == 0 || exponent < -37) return true;

        var scaled = digits << FP.FractionBits;
        // Stops once the value is out of range, so a huge exponent ends early and the range check
        // refuses it.
        for (; exponent > 0 && scaled <= long.MaxValue; exponent--) scaled *= 10;
        UInt128 divisor = 1;
        for (; exponent < 0; exponent++) divisor *= 10;
        // Rounds to nearest: with 16 fraction bits, "0.1" becomes (65536 + 5) / 10 = 6554.
        scaled = (scaled + divisor / 2) / divisor;
        if (scaled > (ulong)long.MaxValue + (negative ? 1UL : 0)) return false;

        // For the lowest number, 2⁶³ wraps to `long.MinValue` in the cast, and unchecked negation
        // leaves it there.
        raw = negative ? -(long)scaled : (long)scaled;
        return true;
    }

    public static string Format(long raw)
    {
        var size = (ulong)(raw < 0 ? -raw : raw);
        var whole = (raw < 0 ? "-" : "") + (size >> FP.FractionBits).ToString(CultureInfo.InvariantCulture);
        var fraction = (long)(size % FP.RawOne);
        if (fraction == 0) return whole;

        // Five decimal places are always enough to tell two neighbouring numbers apart.
        for (long places = 1, scale = 10; ; places++, scale *= 10)
        {
            var digits = (fraction * scale + FP.RawOne / 2) >> FP.FractionBits;
            // With 16 fraction bits, 6554 yields the digit 1, which goes back to 6554, so one
            // place is enough.
            if (((digits << FP.FractionBits) + scale / 2) / scale == fraction)
                return whole + "." + digits.ToString(CultureInfo.InvariantCulture).PadLeft((int)places, '0');
        }
    }
}
