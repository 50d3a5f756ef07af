namespace Gorvash.Robot.Tests;

/// Monkeys while everything that can fail does. A run that has found a fault is added here once that is mended, with what it was.
/// When and whom a mishap strikes springs from the seed alone, so a changed game still meets it.
public sealed class SeedTests
{
    [Theory]
    // The relay took everybody for lost.
    [InlineData(41614, 2, "the server stands still for 20 s")]
    // Until the next start, the server refused whatever came with the time.
    [InlineData(12004, 1, "the clock of p1 is 300 min behind")]
    // Killed when it has paid the match, and asked again.
    [InlineData(12004, 1, "the server has been killed for 20 s")]
    // The match's end could not be written down.
    [InlineData(11068, 1, "the server's disk is full for 70 s")]
    public void Whatever_fails_meanwhile_a_run_ends_well(int seed, int clients, string mishap)
    {
        const int Actions = 20;
        var report = Outing.Run(new Options { Seed = seed, Clients = clients, Monkey = Actions, Faults = true });

        var story = $"tools/Robot --monkey {Actions} --clients {clients} --seed {seed} --faults --verbose\n{report.Text()}";
        Assert.True(report.Ok, story);
        Assert.True(report.Mishaps.Contains(mishap), $"It has ended before {mishap}: {string.Join("; ", report.Mishaps)}\n{story}");
    }

    [Fact]
    public void One_seed_tells_one_story_and_another_seed_another()
    {
        Assert.Equal(StoryOf(seed: 5), StoryOf(seed: 5));
        Assert.NotEqual(StoryOf(seed: 5), StoryOf(seed: 6));

        static string StoryOf(int seed) => Outing.Run(new Options { Seed = seed, Clients = 2, Monkey = 30, Faults = true }).Fingerprint;
    }
}
