using System.Globalization;
using System.Text.RegularExpressions;
using Newtonsoft.Json.Linq;

namespace Gorvash.Sheets;

/// <summary>Reads the number at the start of a cell: "12 coins" is 12. Returns a JSON null if a cell doesn't start with a number.</summary>
static partial class CellNumbers
{
    public static JValue Whole(string? cell) =>
        long.TryParse(LeadingWhole().Match(cell ?? "").Value, out var number) ? new JValue(number) : JValue.CreateNull();

    /// <summary>Reads a number that can have decimals. Whole numbers are written without a decimal point.</summary>
    public static JValue Real(string cell)
    {
        if (!double.TryParse(LeadingReal().Match(cell).Value, CultureInfo.InvariantCulture, out var number)) return JValue.CreateNull();
        return number == (long)number ? new JValue((long)number) : new JValue(number);
    }

    public static JArray Reals(string cell) => new(cell.Split(',').Select(Real));

    [GeneratedRegex(@"^\s*[-+]?[0-9]+")]
    private static partial Regex LeadingWhole();

    [GeneratedRegex(@"^\s*[-+]?([0-9]+\.?[0-9]*|\.[0-9]+)([eE][-+]?[0-9]+)?")]
    private static partial Regex LeadingReal();
}
