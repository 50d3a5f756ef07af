namespace Gorvash.Match.Tests;

public class SeriesTests
{
    /// The tool itself fails on a logged error, a stalled match, and places that aren't 1 to 4. Balance is in its report, for people.
    [Theory]
    [InlineData(4, 300)]
    [InlineData(2, 240)]
    public void Hundreds_of_matches_with_all_heroes_end_soundly(int players, int seeds)
    {
        var heroes = MatchTool.Run($"--pilots fighter --players {players} --seeds {seeds}")["heroes"]!;

        Assert.Equal(9, heroes.Count());
    }
}
