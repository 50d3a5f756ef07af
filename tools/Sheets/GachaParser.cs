/*
 * Builds one compact JSON object from two sheets. Grouped gathers the rows of each under the value
 * of one column, while Prize or Chest shapes the single row. Chest calls Columns for its prizes,
 * and each of those carries a category name that refers to a group under "categories".
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using static Gorvash.Sheets.CellNumbers;
using Row = System.Collections.Generic.IReadOnlyDictionary<string, string>;

namespace Gorvash.Sheets;

/// <summary>
/// Creates the definition that the gacha roller reads. It needs two sheets: one has a chest in each row, the other a prize.
/// </summary>
sealed class GachaParser(Feeds feeds)
{
    /// <summary>
    /// Despite its name, prizesSheet selects the sheet of chests, and categoriesSheet selects the
    /// sheet of prizes.
    /// </summary>
    public async Task<string> ParseExcelToJsonString(string spreadsheet, int prizesSheet = 1, int categoriesSheet = 2) => new JObject
    {
        ["categories"] = Grouped(await feeds.Rows(spreadsheet, categoriesSheet), "category", Prize),
        ["gachas"] = Grouped(await feeds.Rows(spreadsheet, prizesSheet), "roulettename", Chest),
    }.ToString(Formatting.None);

    /// <summary>
    /// GroupBy yields each name once, so no property is added twice, which JObject would reject.
    /// </summary>
    static JObject Grouped(IEnumerable<Row> rows, string by, Func<Row, JObject> read) =>
        new(rows.GroupBy(row => Text(row, by), read, (name, members) => new JProperty(name, new JArray(members))));

    static JObject Prize(Row row) => new() { ["type"] = Text(row, "type"), ["json"] = Text(row, "json") };

    static JObject Chest(Row row) => new()
    {
        ["id"] = Text(row, "name"),
        ["weight"] = Whole(Text(row, "weight")),
        ["force_total"] = Whole(Text(row, "forcetotal")),
        ["force_total_columns"] = new JArray(Text(row, "forcetotalcolumns").Split(',').Select(Whole)),
        ["prizes"] = new JArray(Columns(row)),
    };

    /// <summary>
    /// Prizes lie across numbered columns. Reading stops at the first missing number or the word
    /// "empty", so a row with prize1, prize2 and prize4 gives two prizes.
    /// </summary>
    static IEnumerable<JObject> Columns(Row row)
    {
        for (var number = 1; row.TryGetValue($"prize{number}", out var category) && category != "empty"; number++)
            yield return new JObject
            {
                ["category"] = category,
                ["qty"] = Whole(Text(row, $"qty{number}")),
                ["force_qty"] = Text(row, $"forceqty{number}"),
                ["probability"] = Real(row.GetValueOrDefault($"probability{number}", "1")),
                ["hightlight"] = Text(row, $"hightlight{number}") == "Yes",
            };
    }

    static string Text(Row row, string column) => row.GetValueOrDefault(column, "");
}
