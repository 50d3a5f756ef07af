/*
 * Plays nine seeded matches of an idle pilot against three bots, each until the match ends or the
 * idle hero is gone, and limits how often that hero may be left.
 */
using Gorvash.Sim;

namespace Gorvash.GameData.Tests;

public class IdlePlayerTests
{
    /// <summary>Heroes attack by themselves. If the opponents only fought each other, a player who does nothing would win.</summary>
    [Fact]
    public void A_player_who_never_moves_does_not_outlast_even_the_weakest_bots()
    {
        var content = MatchContent.Load();

        // The seed also picks the hero, so there must be at least nine. The matches run in
        // parallel and share one content.
        var survivals = Enumerable.Range(0, 9).AsParallel().Count(seed =>
        {
            var bots = LocalMatch.Bots(content, seed, elo: 0, seats: 1, count: 3);
            var rules = new MatchRules(content.Competitive(seed, elo: 0, bots));
            using var session = LocalMatch.Start(content, rules, [new Seat("Idle", content.HeroIds[seed], new IdlePilot())], bots: bots);
            do session.Step(60);
            while (!session.Verified.Global.IsGameOver && PlayerLink.HeroOf(session.Verified, 0).IsValid);
            return PlayerLink.HeroOf(session.Verified, 0).IsValid;
        });

        Assert.InRange(survivals, 0, 3);
    }
}
