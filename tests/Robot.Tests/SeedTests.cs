namespace Gorvash.Robot.Tests;

/// Runs in which something has gone wrong once.
public sealed class SeedTests
{
    [Theory]
    [InlineData(3, 2, 150)]
    public void A_seed_that_has_failed_ends_well(int seed, int clients, int actions)
    {
        var report = Outing.Run(new Options { Seed = seed, Clients = clients, Monkey = actions, Faults = true });

        Assert.True(report.Ok, $"tools/Robot --monkey {actions} --clients {clients} --seed {seed} --faults --verbose\n{report.Text()}");
    }

    [Fact]
    public void One_seed_tells_one_story_and_another_seed_another()
    {
        var stories = new[] { 5, 5, 6 }.Select(seed => Outing.Run(new Options { Seed = seed, Clients = 2, Monkey = 120, Faults = true }).Fingerprint);

        Assert.Equal([true, false], stories.ToArray() is var told ? [told[0] == told[1], told[0] == told[2]] : []);
    }
}
