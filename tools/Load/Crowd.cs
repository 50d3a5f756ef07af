using Gorvash.Server;

namespace Gorvash.Load;

/// <summary>
/// Creates stored players. Each has everything that a sign-in gives, and trophies with every hero, so that all rankings are as long as
/// possible.
/// </summary>
static class Crowd
{
    /// <summary>Countries that the stored players get in turn. Half of them get "ND", as the players that are measured have it.</summary>
    static readonly string[] Countries = ["ND", "ND", "ND", "ES", "PT", "FI"];

    /// <summary>
    /// Creates the players and returns their ids. Writes them straight into the database, 100 in each transaction. `hostId` can be any
    /// existing player: `Dispatcher.Visit` needs one.
    /// </summary>
    public static async Task<List<string>> Store(GameServer server, string hostId, int count)
    {
        var dice = new Random(1);
        List<string> ids = [];
        foreach (var batch in Enumerable.Range(0, count).Chunk(100))
            ids.AddRange(await server.Dispatcher.Visit(hostId, (call, _) => batch.Select(number => Add(call, number, dice)).ToList()));
        return ids;
    }

    static string Add(Call call, int number, Random dice)
    {
        var player = call.Players.Create(WireClient.NewId(), $"Crowd{number}#0000");
        Seeding.Complete(player, call.Content.Model);
        Upkeep.BringUpToDate(call, player);

        foreach (var hero in player.Data.Heroes.Values) hero.Elo = dice.Next(20, 2000);
        player.Account.Elo = player.Data.Heroes.Values.Sum(hero => hero.Elo);
        player.Account.Country = Countries[number % Countries.Length];
        return player.Id;
    }
}
