namespace Gorvash.Robot.Tests;

/// Monkeys while everything that can fail does. A run that has found a fault is added here once that is mended, with what it was.
public sealed class SeedTests
{
    /// What strikes, when and whom springs from the seed alone, so a changed game still meets it.
    [Theory]
    // The computer slept in the middle of a match, and its relay then took everybody for lost.
    [InlineData(41614, 2, "the server stands still for 20 s")]
    // Until the next start, the server refused whatever came with the time: the match's report, and the next match.
    [InlineData(10174, 1, "the clock of p1 is -300 min behind")]
    // The server had paid a match, and was asked to pay it again.
    [InlineData(17222, 1, "the server has been killed for 8 s")]
    // The match's end could not be written down.
    [InlineData(77, 1, "the server's disk is locked for 70 s")]
    public void Whatever_fails_meanwhile_a_run_ends_well(int seed, int clients, string mishap)
    {
        const int Actions = 20;
        var report = Outing.Run(new Options { Seed = seed, Clients = clients, Monkey = Actions, Faults = true });

        var story = $"tools/Robot --monkey {Actions} --clients {clients} --seed {seed} --faults --verbose\n{report.Text()}";
        Assert.True(report.Ok, story);
        Assert.True(report.Mishaps.Contains(mishap), $"Of the mishaps, {mishap} is missing: {string.Join("; ", report.Mishaps)}\n{story}");
    }
}
