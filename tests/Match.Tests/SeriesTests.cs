namespace Gorvash.Match.Tests;

/// <summary>
/// The tool itself fails on a logged error, a stalled match, somebody stuck at a wall, and places that aren't 1 to 4.
/// Whether the heroes are balanced takes a thousand matches to tell: see docs/developing.md.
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
