using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Row = System.Collections.Generic.OrderedDictionary<string, string>;

namespace Gorvash.Sheets;

/// <summary>Fetches sheets from the spreadsheet service's list feeds.</summary>
sealed class Feeds(HttpClient http)
{
    /// <summary>
    /// Returns the rows of a sheet, each with its cells by column name. In names and cells, "$" and the characters of `alsoReplaced` become
    /// "_".
    /// </summary>
    /// <exception cref="InvalidDataException"/>
    public async Task<Row[]> Rows(string spreadsheet, int sheet, string alsoReplaced = "")
    {
        // The id may come from a cell of another sheet. It must not be able to change the path of the request.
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
