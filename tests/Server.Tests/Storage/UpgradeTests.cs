using Gorvash.Load;
using Microsoft.Data.Sqlite;

namespace Gorvash.Server.Tests;

public sealed class UpgradeTests : ServerTest
{
    [Fact]
    public async Task A_player_whose_tables_were_one_text_keeps_them_all()
    {
        using var client = new WireClient("") { PlayerId = "old" };
        var path = Options.DatabasePath + ".old";
        using (var connection = new SqliteConnection($"Data Source={path};Pooling=false"))
        {
            connection.Open();
            new SqliteCommand($$$$"""
                {{{{string.Join(";\n", Schema.Steps[..2])}}}};
                PRAGMA user_version = 2;
                INSERT INTO players VALUES ('old', '{{{{Secrets.Digest(client.Installation)}}}}', 'M#1', '{"id_user":"old","nick":"M#1"}');
                INSERT INTO player_data VALUES ('old', '{"lastOnboardingMatchIndex":2,"skins":{"GOLD":{"id":"GOLD","unlocked":true}}}');
                """, connection).ExecuteNonQuery();
        }

        await Restart(Options with { DatabasePath = path });
        client.BaseUrl = Server.BaseUrl;
        var records = (await client.SignIn()).Ok()["dynamicData"]!;

        Assert.Equal((2, true), (records.At<int>("lastOnboardingMatchIndex"), records.At<bool>("skins.GOLD.unlocked")));
    }
}
