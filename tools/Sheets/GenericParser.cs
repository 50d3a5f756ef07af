/*
 * Converts a sheet into a JSON object of records, using each heading's prefix to decide how its
 * cells are read. ParseSheetToObject walks the rows and hands each cell to Value, which calls
 * ParseSheetToObject again for a "calc" cell, so sheets can nest. The set _beingRead is shared by
 * these nested calls and stops a sheet from containing itself.
 */
using System.Globalization;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using static Gorvash.Sheets.CellNumbers;

namespace Gorvash.Sheets;

/// <summary>Makes a table of records from a sheet. A column's heading begins with its type, as in "int-level".</summary>
sealed class GenericParser(Feeds feeds)
{
    /// <summary>
    /// The hyphen is part of the match, so "listint-ids" is not taken for "list" and the order here
    /// doesn't matter.
    /// </summary>
    static readonly string[] Types = ["int", "bool", "date", "float", "list", "listfloat", "matrixfloat", "listint", "calc", "key"];

    /// <summary>
    /// Holds the sheets on the current path of nested reads. Each leaves when finished, so two
    /// cells may refer to the same sheet.
    /// </summary>
    readonly HashSet<(string, int)> _beingRead = [];

    public async Task<string> ParseSheetToString(string spreadsheet, int sheet) =>
        (await ParseSheetToObject(spreadsheet, sheet)).ToString(Formatting.None);

    /// <summary>
    /// Returns the sheet's records by key. The key is the cell in the column that begins with "key-", or else the row's first text or date.
    /// </summary>
    public async Task<JObject> ParseSheetToObject(string spreadsheet, int sheet)
    {
        if (!_beingRead.Add((spreadsheet, sheet))) throw new InvalidDataException($"Sheet {sheet} of {spreadsheet} contains itself.");

        JObject table = [];
        foreach (var row in await feeds.Rows(spreadsheet, sheet, alsoReplaced: "ç"))
        {
            JObject record = [];
            var key = "";
            foreach (var (heading, cell) in row.Where(column => !column.Key.Contains("ignorefield")))
            {
                var type = Array.Find(Types, type => heading.StartsWith($"{type}-", StringComparison.Ordinal));
                // An empty "list" cell gives null and its property is left out, whereas an
                // unreadable date is stored as a JSON null. "int-level" is stored as "level".
                if (await Value(type, cell) is { } value) record[type is null ? heading : heading[(type.Length + 1)..]] = value;
                // A "key-" cell replaces whatever was chosen before. Otherwise blank cells are
                // passed over until a text or date fills the key.
                if (type is "key" || key == "" && type is null or "date") key = cell;
            }
            // A later row with the same key replaces the earlier one.
            table[key] = record;
        }

        _beingRead.Remove((spreadsheet, sheet));
        return table;
    }

    /// <summary>
    /// For "matrixfloat", "[1,2],[3,4]" splits into "[1,2" and "3,4]", and the leftover brackets
    /// are then removed.
    /// </summary>
    async Task<JToken?> Value(string? type, string cell) => type switch
    {
        "int" => Whole(cell),
        "bool" => new JValue(cell.ToLowerInvariant() is "true" or "verdadero" or "si" or "sí"),
        "date" => Seconds(cell),
        "float" => Real(cell),
        "list" => cell == "" ? null : new JArray(cell.Split(',', StringSplitOptions.TrimEntries)),
        "listfloat" or "listint" => Reals(cell),
        "matrixfloat" => new JArray(cell.Split("],[").Select(row => Reals(row.Replace("[", "").Replace("]", "")))),
        "calc" => cell.Split(',', StringSplitOptions.TrimEntries) is [var spreadsheet, var number] && int.TryParse(number, out var sheet)
            ? await ParseSheetToObject(spreadsheet, sheet)
            : throw new InvalidDataException($"'{cell}' should be a spreadsheet's id, a comma, and the number of a sheet."),
        _ => new JValue(cell),
    };

    /// <summary>
    /// The cell has no offset, so it is read in the machine's local time zone: under UTC,
    /// "01/01/1970 00:01:00" gives 60.
    /// </summary>
    static JValue Seconds(string cell) =>
        DateTimeOffset.TryParseExact(cell, "dd/MM/yyyy HH:mm:ss", CultureInfo.InvariantCulture, DateTimeStyles.AssumeLocal, out var date)
            ? new JValue(date.ToUnixTimeSeconds())
            : JValue.CreateNull();
}
