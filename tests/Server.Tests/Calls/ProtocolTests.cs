using System.Net;
using System.Net.Http.Headers;
using Gorvash.Economy;
using Gorvash.Load;
using Newtonsoft.Json.Linq;

namespace Gorvash.Server.Tests;

public sealed class ProtocolTests : ServerTest
{
    const string Form = "application/x-www-form-urlencoded";

    [Fact]
    public async Task The_signature_covers_the_text_as_it_was_sent()
    {
        using var client = new WireClient(Server.BaseUrl);
        using var stranger = new WireClient(Server.BaseUrl) { Secret = "guess" };

        Assert.Equal("é+&= 🔥", (await client.Send("echo", "{ \"voice\" :\r\n\"é+&= 🔥\" }")).Ok().At<string>("message"));
        (await stranger.Call("echo")).Refused(10);
    }

    [Theory]
    [InlineData("")]
    [InlineData("null")]
    [InlineData("[1]")]
    [InlineData("{\"voice\":")]
    [InlineData("{\"voice\":\"cut off\"")]
    [InlineData("{}{}")]
    [InlineData("{\"voice\":{\"a\":1}}")]
    public async Task Nonsense_is_a_bad_parameter(string data) => (await (await NewPlayer()).Send("echo", data)).Refused(11);

    [Fact]
    public async Task Whatever_comes_in_the_answer_is_json()
    {
        using var http = new HttpClient { BaseAddress = new Uri(Server.BaseUrl) };
        HttpResponseMessage[] responses =
        [
            await http.GetAsync(""),
            await http.GetAsync("index.php/echo"),
            await http.GetAsync("files/..%2Fplayers%2Fserver.db"),
            await http.PostAsync("index.php/echo", new StringContent("<html>")),
            await http.PostAsync("index.php/echo", new StringContent("data=1", new MediaTypeHeaderValue(Form, "utf-7"))),
            await http.PostAsync("index.php/echo", new FormUrlEncodedContent([new("data", new string('x', 70_000))])),
        ];

        foreach (var response in responses) JObject.Parse(await response.Content.ReadAsStringAsync()).Refused(11);
        Assert.Equal(HttpStatusCode.NotFound, responses[2].StatusCode);
    }

    [Fact]
    public async Task An_unknown_command_is_refused_and_logged()
    {
        (await (await NewPlayer()).Call("Spin/Launch")).Refused(GameErrorCodes.UnknownCommand);
        Assert.Contains(Log, line => line.Contains("Spin/Launch"));
    }

    [Fact]
    public async Task Maintenance_and_old_versions_are_turned_away()
    {
        var client = await NewPlayer();
        await Restart(Options with { Maintenance = true });
        (await client.SignIn()).Refused(13);

        Game["config"] = JObject.Parse("""{ "config": { "required_version": 1.5 } }""");
        await Restart();
        (await client.SignIn()).Refused(12);
    }

    [Fact]
    public async Task The_document_named_at_sign_in_can_be_fetched_both_ways()
    {
        var client = await NewPlayer();
        var bundle = (await client.SignIn())["gameDataBundle"]!;
        using var http = new HttpClient();

        var text = await http.GetStringAsync(Server.FilesUrl + bundle.At<string>("bundleName"));

        Assert.Equal(bundle.At<string>("crc"), RequestSignature.Md5(text));
        Assert.True(JToken.DeepEquals(JObject.Parse(text)["gameData"], (await client.Call("GameData/Refresh"))["gameData"]));
    }

    [Fact]
    public async Task A_taken_port_or_a_damaged_file_is_explained()
    {
        var taken = await Assert.ThrowsAsync<ServerStartException>(
            () => GameServer.StartAsync(Options with { Port = new Uri(Server.BaseUrl).Port }));
        Assert.Contains("port", taken.Message);

        var path = Options.DatabasePath + ".damaged";
        File.WriteAllText(path, new string('x', 5000));
        var damaged = await Assert.ThrowsAsync<ServerStartException>(() => GameServer.StartAsync(Options with { DatabasePath = path }));
        Assert.Contains(path, damaged.Message);
        Assert.Equal(new string('x', 5000), File.ReadAllText(path));
    }
}
