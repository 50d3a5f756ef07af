namespace Gorvash.Robot.Tests;

/// <summary>
/// Runs monkeys while everything fails that can. If such a run has found a bug, it is added here once the bug is fixed, with a comment on
/// what it was.
/// </summary>
public sealed class SeedTests
{
    /// <summary>
    /// The seed alone decides which faults come, when, and for which player. `trace` is a part of the log that shows whether they still
    /// cause the same situation as when the bug was found.
    /// </summary>
    [Theory]
    // The computer slept during a match, and its relay then thought that all players were gone.
    [InlineData(41614, 2, "the server stands still for 20 s, with 2 in a match")]
    // Until the game was started again, the server refused all calls that contain the time: the match's report, and the next match.
    [InlineData(10174, 1, "/Match/EndMatch is sent again with the server's time")]
    // The server had paid a match, and was asked to pay it again.
    [InlineData(17222, 1, "/Match/EndMatch is tried again")]
    // The match's end could not be written down.
    [InlineData(283, 1, "match could not be written down")]
    public void Whatever_fails_meanwhile_a_run_ends_well(int seed, int clients, string trace)
    {
        const int Actions = 20;
        var log = new List<string>();
        var report = Outing.Run(new Options { Seed = seed, Clients = clients, Monkey = Actions, Faults = true, Tell = log.Add });

        var story = $"tools/Robot --monkey {Actions} --clients {clients} --seed {seed} --faults --verbose\n{report.Text()}";
        Assert.True(report.Ok, story);
        Assert.True(log.Exists(line => line.Contains(trace)), $"It no longer strikes. The log is without '{trace}'.\n{story}");
    }
}
