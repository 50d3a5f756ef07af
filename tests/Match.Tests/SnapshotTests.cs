using static Gorvash.Match.Tests.MatchTool;

namespace Gorvash.Match.Tests;

public class SnapshotTests
{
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
            Assert.Equal(Play($"{match} --ticks 2400").Checksum, Play($"{match} --ticks 2400 --load {folder}/snapshot").Checksum);
            Assert.Contains("another match", Start($"{match} --seed 5 --load {folder}/snapshot").Errors);
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }
}
