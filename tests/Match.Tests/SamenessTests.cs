using static Gorvash.Match.Tests.MatchTool;

namespace Gorvash.Match.Tests;

/// These hold for every rule that is ever added. If one fails, compare the `--dump` of both runs at ever fewer `--ticks`.
/// One match is played to its end; reloading a full arena after every tick is too slow for more.
public class SamenessTests
{
    [Theory]
    [InlineData("--pilots random --ticks 900 --seed 7")]
    [InlineData("--players 1 --bots 3 --heroes HERO_DIZ,HERO_DUZI,HERO_DOVEDU,HERO_VOZI --seed 1 --ticks 2400")]
    [InlineData("--bots 4 --elo 400 --heroes HERO_ZODO,HERO_ZUVOD,HERO_ZOVODO,HERO_VEZEVIR --seed 2")]
    [InlineData("--pilots fighter --heroes HERO_RIDADEZ --players 2 --seed 3 --ticks 2400")]
    public void A_match_ends_alike_plain_again_rolled_back_and_reloaded_and_otherwise_with_another_seed(string match)
    {
        string[] variants = ["", "", "--rollback 10", "--heavy", "--seed 99"];

        var reports = variants.AsParallel().AsOrdered().Select(variant => Run($"{match} {variant}")).ToArray();

        var checksums = Array.ConvertAll(reports, report => (string)report["checksum"]!);
        Assert.Single(checksums[..^1].Distinct());
        Assert.NotEqual(checksums[0], checksums[^1]);
        Assert.All(reports[..3], report => Assert.Equal(0, (double)report["allocatedBytesPerTick"]!));
    }

    [Theory]
    [InlineData("--pilots random", 6, "parcel of 12297 bytes")]
    [InlineData("--pilots fighter", 1500, "Player_4")]
    [InlineData("--bots 4", 1500, "NavMeshPathfinder")]
    public void Another_process_goes_on_alike_from_a_snapshot(string match, int tick, string inTheSnapshot)
    {
        var folder = Directory.CreateTempSubdirectory("gorvash-match-");
        try
        {
            Run($"{match} --ticks {tick} --save {folder}/snapshot --dump {folder}/dump");

            Assert.Contains(inTheSnapshot, File.ReadAllText($"{folder}/dump"));
            Assert.Equal(Checksum($"{match} --ticks 2400"), Checksum($"{match} --ticks 2400 --load {folder}/snapshot"));
            Assert.Contains("another match", Start($"{match} --seed 5 --load {folder}/snapshot").Errors);
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }
}
