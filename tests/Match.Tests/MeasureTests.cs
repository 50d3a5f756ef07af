using static Gorvash.Match.Tests.MatchTool;

namespace Gorvash.Match.Tests;

public class MeasureTests
{
    [Fact]
    public void Four_hundred_entities_roll_back_without_allocating()
    {
        var report = Measure("--seed 7 --ticks 900 --players 4 --pilots random --rollback 10");

        Assert.InRange(report.Entities, 400, 500);
        Assert.InRange(report.TicksRerun, 8000, 9000);
        Assert.Equal(0, report.AllocatedBytesPerTick);
    }

    [Theory]
    [InlineData("HERO_DIZ,HERO_DUZI,HERO_DOVEDU,HERO_VOZI")]
    [InlineData("HERO_ZODO,HERO_ZUVOD,HERO_ZOVODO,HERO_VEZEVIR")]
    [InlineData("HERO_RIDADEZ")]
    public void A_fight_runs_without_allocating(string heroes)
    {
        var report = Measure($"--players 2 --bots 2 --elo 1000 --heroes {heroes}");

        Assert.Equal(0, report.AllocatedBytesPerTick);
    }

    [Theory]
    [InlineData("--players 5", "from 0 to 4")]
    [InlineData("--seed", "missing for option: '--seed'")]
    [InlineData("--players 2 --bots 3", "from 1 to 4")]
    [InlineData("--pilots drunk", "none of random, idle, blind, fighter")]
    [InlineData("--heroes HERO_NOBODY", "no hero HERO_NOBODY")]
    public void A_wrong_option_is_named(string arguments, string complaint)
    {
        var (exitCode, _, errors) = Start(arguments);
        Assert.Equal(2, exitCode);
        Assert.Contains(complaint, errors);
    }
}
