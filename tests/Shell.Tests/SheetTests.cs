using System.Net;
using Gorvash.Sheets;
using Newtonsoft.Json.Linq;

namespace Gorvash.Shell.Tests;

public class SheetTests
{
    readonly Service _service = new();

    Feeds Feeds => new(new HttpClient(_service) { BaseAddress = new Uri("http://localhost/") });

    [Theory]
    [InlineData("name=x;key-id=A;int-level=3rd;bool-on=Sí", """{"A":{"name":"x","id":"A","level":3,"on":true}}""")]
    [InlineData("note=;name=a$b;ignorefield-x=1", """{"a_b":{"note":"","name":"a_b"}}""")]
    [InlineData("list-a=;list-b=x, y;listfloat-c=;listint-d=1,2.5", """{"":{"b":["x","y"],"c":[null],"d":[1,2.5]}}""")]
    [InlineData("matrixfloat-m=[1,2],[3.5,4];int-n=none;float-f=2.0", """{"":{"m":[[1,2],[3.5,4]],"n":null,"f":2}}""")]
    [InlineData("calc-inner=book,2", """{"":{"inner":{"deep":{"name":"deep"}}}}""")]
    public async Task A_columns_heading_says_how_its_cells_are_read(string row, string json)
    {
        _service.Sheet(1, row).Sheet(2, "name=deep");

        Assert.Equal(json, await new GenericParser(Feeds).ParseSheetToString("book", 1));
    }

    [Fact]
    public async Task Dates_are_local_time()
    {
        _service.Sheet(1, "key-id=A;date-end=31/12/2020 23:59:59");
        var expected = new DateTimeOffset(new DateTime(2020, 12, 31, 23, 59, 59, DateTimeKind.Local)).ToUnixTimeSeconds();

        Assert.Equal(expected, (long)(await new GenericParser(Feeds).ParseSheetToObject("book", 1))["A"]!["end"]!);
    }

    [Theory]
    [InlineData("book,3", "could not be read")]
    [InlineData("../list/book,2", "is not the id")]
    [InlineData("book,2/../2", "should be")]
    [InlineData("book,1", "contains itself")]
    public async Task A_sheet_that_cannot_be_had_is_reported(string cell, string complaint)
    {
        _service.Sheet(1, $"calc-inner={cell}").Sheet(2, "name=deep");

        var error = await Assert.ThrowsAsync<InvalidDataException>(() => new GenericParser(Feeds).ParseSheetToString("book", 1));
        Assert.Contains(complaint, error.Message);
    }

    [Fact]
    public async Task Two_sheets_make_a_gacha_that_can_be_rolled()
    {
        _service
            .Sheet(1, "name=small;weight=1;forcetotal=;forcetotalcolumns=;roulettename=daily;"
                + "prize1=money;qty1=1;forceqty1=7;hightlight1=Yes;prize2=empty;prize3=money;qty3=1")
            .Sheet(2, "category=money;type=RESOURCES;json=gold");
        var gacha = new GachaController(new Random(1));

        gacha.SetDefinition(await new GachaParser(Feeds).ParseExcelToJsonString("book"));

        Assert.Equal("""[{"min":7,"max":7,"json":"gold","highlight":true,"value":7,"type":"RESOURCES"}]""", gacha.Launch("daily"));
    }

    /// <summary>One spreadsheet, whose sheets have one row each, written "heading=cell;heading=cell".</summary>
    sealed class Service : HttpMessageHandler
    {
        readonly Dictionary<string, string> _feeds = [];

        public Service Sheet(int number, string row)
        {
            var entry = new JObject { ["updated"] = "today" };
            foreach (var cell in row.Split(';').Select(cell => cell.Split('='))) entry[$"gsx${cell[0]}"] = new JObject { ["$t"] = cell[1] };

            _feeds[$"/feeds/list/book/{number}/public/values?alt=json"] = $$"""{ "feed": { "entry": [{{entry}}] } }""";
            return this;
        }

        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken) =>
            Task.FromResult(_feeds.TryGetValue(request.RequestUri!.PathAndQuery, out var feed)
                ? new HttpResponseMessage { Content = new StringContent(feed) }
                : new HttpResponseMessage(HttpStatusCode.NotFound));
    }
}
