using Gorvash.Sim;

namespace Gorvash.GameData.Tests;

public class IdlePlayerTests
{
    /// Heroes attack by themselves, so pilots who only wear one another down hand the match to whoever waits.
    [Fact]
    public void A_player_who_never_moves_outlasts_the_pilots_far_less_often_than_one_in_four()
    {
        var content = MatchContent.Load();

        var survivals = Enumerable.Range(0, 180).AsParallel().Count(seed =>
        {
            using var session = LocalMatch.Start(content, seed, LocalMatch.Against(content, seed, "Idle", content.HeroIds[seed % 9]));
            session.SendCommand(0, new Game_PlayerReady());
            do session.Step(60);
            while (!session.Verified.Global.IsGameOver && PlayerLink.HeroOf(session.Verified, 0).IsValid);
            return PlayerLink.HeroOf(session.Verified, 0).IsValid;
        });

        Assert.InRange(survivals, 0, 32);
    }
}
