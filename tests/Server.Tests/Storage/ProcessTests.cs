using Gorvash.Economy;
using Gorvash.Load;
using Microsoft.Data.Sqlite;

namespace Gorvash.Server.Tests;

/// <summary>The server as a program of its own, with the game's real content.</summary>
public sealed class ProcessTests : IDisposable
{
    readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("gorvash-process-");

    string File => Path.Combine(_folder.FullName, "server.db");

    public void Dispose() => _folder.Delete(recursive: true);

    [Fact]
    public async Task Killed_in_the_middle_of_things_it_has_done_each_call_whole_or_not_at_all()
    {
        var content = GameContent.Load(null);
        var server = await ServerProcess.Start(File);
        try
        {
            for (var round = 0; round < 6; round++)
            {
                var shoppers = Enumerable.Range(0, 12).Select(_ => new Shopper(new WireClient(server.BaseUrl), content)).ToArray();
                await Task.WhenAll(shoppers.Select(shopper => shopper.Client.SignIn()));

                // The server is killed when one client gets an answer, while the other eleven are waiting for theirs.
                var (answersLeft, victim) = (5 + 17 * round, server);
                await Task.WhenAll(shoppers.Select(shopper => shopper.GoOn(() =>
                {
                    if (Interlocked.Decrement(ref answersLeft) == 0) victim.Kill();
                })));
                Assert.Contains(shoppers, shopper => !shopper.IsDone);

                server = await ServerProcess.Start(File);
                victim.Dispose();
                await Task.WhenAll(shoppers.Select(shopper => shopper.Recover(server.BaseUrl)));
            }
        }
        finally
        {
            server.Dispose();
        }

        using var file = new SqliteConnection($"Data Source={File};Pooling=false");
        file.Open();
        Assert.Equal("ok", new SqliteCommand("PRAGMA integrity_check", file).ExecuteScalar());
    }

    [Fact]
    public async Task Under_load_every_call_is_answered()
    {
        using var server = await ServerProcess.Start(File);

        var run = await LoadRun.Measure(server.BaseUrl, clientCount: 50, seconds: 2);

        Assert.Equal((100, 0), (run.Calls, run.Failures));
    }

    /// <summary>Renames, converts and buys in turn, and knows what the account has to look like after any number of those calls.</summary>
    sealed class Shopper(WireClient client, GameContent content)
    {
        const int Steps = 12;

        int _answered;

        public WireClient Client => client;

        public bool IsDone => _answered == Steps;

        public async Task GoOn(Action onAnswer)
        {
            try
            {
                while (!IsDone)
                {
                    (await ((_answered % 3) switch
                    {
                        0 => client.Call("User/UpdateNick", new { nick = $"Step{_answered}" }, $"{_answered}"),
                        1 => client.Call("User/ConvertResource", new { resource = "money", amount = 30 }, $"{_answered}"),
                        _ => client.Call("Buy/InGame", new { inGame = "MONEY_POUCH" }, $"{_answered}"),
                    })).Ok();
                    _answered++;
                    onAnswer();
                }
            }
            catch (HttpRequestException)
            {
                // The server is dead, and whether it got to this call nobody knows.
            }
        }

        public async Task Recover(string baseUrl)
        {
            client.BaseUrl = baseUrl;
            Assert.Contains(await Account(), new[] { After(_answered), After(Math.Min(Steps, _answered + 1)) });

            await GoOn(() => { });
            Assert.Equal(After(Steps), await Account());
            client.Dispose();
        }

        async Task<(string?, int, int)> Account()
        {
            var reply = await client.SignIn();
            var name = UserNameUtils.GetName(reply.Nick());
            return (name.StartsWith("Step") ? name : null, reply.Purse().Gems, reply.Purse().Money);
        }

        (string?, int, int) After(int steps)
        {
            var (conversions, purchases, pack) = ((steps + 1) / 3, steps / 3, content.Model.inGames["MONEY_POUCH"]);
            var price = content.Prices.CalculateConversionToPremium("money", 30);
            return (
                steps == 0 ? null : $"Step{(steps - 1) / 3 * 3}",
                content.Prices.Get("gems") - conversions * price - purchases * pack.amount,
                content.Prices.Get("money") + conversions * 30 + purchases * pack.amount_result);
        }
    }
}
