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

    /// Every match ends in a duel, and no hero should come to it as good as beaten.
    [Fact]
    public void In_duels_every_hero_wins_between_a_fifth_and_four_fifths()
    {
        var heroes = MatchTool.Run("--pilots fighter --players 2 --seeds 240")["heroes"]!;

        Assert.All(heroes, hero => Assert.True((double)hero["share"]! is >= 0.4 and <= 1.6, hero.ToString()));
    }
}
