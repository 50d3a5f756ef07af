namespace Gorvash.Match.Tests;

public class SeriesTests
{
    /// The tool itself fails on a logged error, a stalled match, and places that aren't 1 to 4.
    [Fact]
    public void Hundreds_of_matches_end_soundly_and_every_hero_wins_some_but_none_twice_its_share()
    {
        var heroes = MatchTool.Run("--pilots fighter --players 4 --seeds 300")["heroes"]!;

        Assert.Equal(9, heroes.Count());
        Assert.All(heroes, hero => Assert.True((int)hero["wins"]! > 0 && (double)hero["share"]! <= 2, hero.ToString()));
    }
}
