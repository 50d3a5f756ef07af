using static Gorvash.Match.Tests.MatchTool;

namespace Gorvash.Match.Tests;

/// <summary>
/// Checks that a match has the same result however it is run. Every new rule must keep to that. If a test
/// fails, compare the `--dump` of both runs at fewer and fewer `--ticks`. Only one match is played to its
/// end, since running every tick eleven times is slow.
/// </summary>
public class SamenessTests
{
    [Theory]
    [InlineData("--pilots random --ticks 900 --seed 7")]
    [InlineData("--players 1 --bots 3 --heroes HERO_DIZ,HERO_DUZI,HERO_DOVEDU,HERO_VOZI --seed 1 --ticks 2400")]
    [InlineData("--bots 4 --elo 400 --heroes HERO_ZODO,HERO_ZUVOD,HERO_ZOVODO,HERO_VEZEVIR --seed 2")]
    [InlineData("--pilots fighter --heroes HERO_RIDADEZ --players 2 --seed 3 --ticks 2400")]
    public async Task A_match_ends_alike_plain_again_rolled_back_and_reloaded_and_otherwise_with_another_seed(string match)
    {
        var inAnotherProcess = Task.Run(() => Run(match));
        var rolledBack = Task.Run(() => Measure($"{match} --rollback 10"));
        var reloaded = Task.Run(() => Play($"{match} --heavy"));
        var plain = Measure(match);

        Assert.NotEqual(plain.Checksum, Play($"{match} --seed 99").Checksum);
        Assert.Equal(plain.Checksum, (string)(await inAnotherProcess)["checksum"]!);
        Assert.Equal(plain.Checksum, (await rolledBack).Checksum);
        Assert.Equal(plain.Checksum, (await reloaded).Checksum);
        Assert.Equal(0, plain.AllocatedBytesPerTick);
        Assert.Equal(0, (double)(await inAnotherProcess)["allocatedBytesPerTick"]!);
        Assert.Equal(0, (await rolledBack).AllocatedBytesPerTick);
    }
}
