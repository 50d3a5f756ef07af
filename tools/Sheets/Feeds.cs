using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Row = System.Collections.Generic.OrderedDictionary<string, string>;

namespace Gorvash.Sheets;

/// <summary>Fetches sheets from the spreadsheet service's list feeds.</summary>
sealed class Feeds(HttpClient http)
{
    /// <summary>Each row's cells by column. Every "$", and each of `alsoReplaced`, becomes "_", in the cells too.</summary>
    /// <exception cref="InvalidDataException"/>
    public async Task<Row[]> Rows(string spreadsheet, int sheet, string alsoReplaced = "")
    {
        // An id can come out of a cell, and must not lead to another path.
        if (spreadsheet == "" || !spreadsheet.All(letter => char.IsAsciiLetterOrDigit(letter) || letter is '-' or '_'))
            throw new InvalidDataException($"'{spreadsheet}' is not the id of a spreadsheet.");

        try
        {
            var text = await http.GetStringAsync($"feeds/list/{spreadsheet}/{sheet}/public/values?alt=json");
            foreach (var letter in "$" + alsoReplaced) text = text.Replace(letter, '_');

            using var reader = new JsonTextReader(new StringReader(text)) { DateParseHandling = DateParseHandling.None };
            var feed = JObject.Load(reader)["feed"] as JObject ?? throw new JsonException("The answer holds no feed.");
            return [.. (feed["entry"] as JArray ?? []).OfType<JObject>().Select(Cells)];
        }
        catch (Exception error) when (error is HttpRequestException or TaskCanceledException or JsonException)
        {
            throw new InvalidDataException($"Sheet {sheet} of {spreadsheet} could not be read. {error.Message}");
        }
    }

    static Row Cells(JObject entry)
    {
        Row cells = [];
        foreach (var (member, cell) in entry)
            if (member.Contains("gsx")) cells[member.Replace("gsx_", "")] = (cell as JObject)?["_t"]?.ToString() ?? "";
        return cells;
    }
}
