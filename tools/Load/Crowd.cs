using Gorvash.Server;

namespace Gorvash.Load;

/// <summary>Stored players who have all that a sign-in gives, and trophies with every hero, so that each ranking is as long as it can be.</summary>
static class Crowd
{
    /// <summary>Half of them share the country of the players that are measured.</summary>
    static readonly string[] Countries = ["ND", "ND", "ND", "ES", "PT", "FI"];

    /// <summary>Returns their ids. They are made behind the server's back, many to a transaction; a visit needs some player as its host.</summary>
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
