namespace Gorvash.Robot.Tests;

/// Monkeys while everything that can fail does. A run that has found a fault is added here once that is mended, with what it was.
public sealed class SeedTests
{
    [Theory]
    // The computer slept for 20 s, and its relay then took everybody for lost.
    [InlineData(12693, 2, 20)]
    // A friend's invitation came between two tutorials, and lay under the second.
    [InlineData(41006, 4, 60, true)]
    public void Whatever_fails_meanwhile_a_run_ends_well(int seed, int clients, int actions, bool newcomers = false)
    {
        var report = Outing.Run(new Options { Seed = seed, Clients = clients, Monkey = actions, Newcomers = newcomers, Faults = true });

        var manner = newcomers ? " --newcomers" : "";
        Assert.True(report.Ok, $"tools/Robot --monkey {actions} --clients {clients}{manner} --seed {seed} --faults --verbose\n{report.Text()}");
    }

    [Fact]
    public void One_seed_tells_one_story_and_another_seed_another()
    {
        Assert.Equal(StoryOf(seed: 5), StoryOf(seed: 5));
        Assert.NotEqual(StoryOf(seed: 5), StoryOf(seed: 6));

        static string StoryOf(int seed) => Outing.Run(new Options { Seed = seed, Clients = 2, Monkey = 30, Faults = true }).Fingerprint;
    }
}
