namespace Gorvash.Match.Tests;

/// <summary>
/// Plays series of matches. The tool itself fails on a logged error, a stalled match, a bot or foe stuck at a wall, and
/// places that aren't 1 to 4. Balance isn't tested here, since that takes a thousand matches: see docs/developing.md.
/// </summary>
public class SeriesTests
{
    [Theory]
    [InlineData("--bots 4 --all-leagues", 12, 0)]
    [InlineData("--players 2", 4, 1)]
    public void A_series_ends_soundly_and_accounts_for_every_win(string match, int seeds, double pilotWinRate)
    {
        var series = MatchTool.Run($"{match} --seeds {seeds} --jobs 4");

        Assert.Equal(seeds, series["heroes"]!.Sum(hero => (int)hero["wins"]!));
        Assert.Equal(pilotWinRate, (double)series["pilotWinRate"]!);
        Assert.True(series["relics"]!.Sum(relic => (int)relic["bought"]!) > seeds);
    }
}
