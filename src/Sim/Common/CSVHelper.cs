using System.Globalization;
using System.Numerics;

namespace Gorvash.Sim;

/// <summary>Converts arrays to comma-separated text. Values are neither quoted nor escaped.</summary>
public static class CSVHelper
{
    const int SignificantDigits = 7;

    public static string ToCsv(string[] values) => string.Join(',', values);
    public static string ToCsv(string[][] xValues) => string.Join(',', xValues.Select(group => $"[{ToCsv(group)}]"));
    public static string ToCsv<T>(AssetRef<T>[] values) where T : Asset => string.Join(',', values);
    public static string ToCsv(int[] values) => string.Join(',', values.Select(value => value.ToString(CultureInfo.InvariantCulture)));
    public static string ToCsv(FP[] values) => string.Join(',', values.Select(General));

    public static string AddQuotationMarks(string text) => $"\"{text}\"";

    /// <summary>Formats a number like .NET's `G7`: with at most seven significant digits.</summary>
    static string General(FP value)
    {
        if (value == 0) return "0";

        // The raw value is the number times 2¹⁶. Times 5¹⁶, it is the number times 10¹⁶: its exact digits, with sixteen decimal places.
        var exact = BigInteger.Abs(value.Raw) * BigInteger.Pow(5, FP.FractionBits);
        var unit = BigInteger.Pow(10, exact.ToString().Length - SignificantDigits);
        var rounded = ((exact + unit / 2) / unit * unit).ToString();
        var exponent = rounded.Length - 1 - FP.FractionBits;
        var sign = value < 0 ? "-" : "";

        return exponent is > -5 and < SignificantDigits
            ? sign + WithPoint(rounded.PadLeft(FP.FractionBits + 1, '0'), Math.Max(exponent, 0) + 1)
            : $"{sign}{WithPoint(rounded, 1)}E{(exponent < 0 ? '-' : '+')}{Math.Abs(exponent):00}";

        static string WithPoint(string digits, int whole) => digits.Insert(whole, ".").TrimEnd('0').TrimEnd('.');
    }
}
