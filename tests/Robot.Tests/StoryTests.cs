namespace Gorvash.Robot.Tests;

/// <summary>A failure can only be examined if the run that caused it can be repeated.</summary>
public sealed class StoryTests
{
    [Fact]
    public void One_seed_tells_one_story_whatever_fails_in_it()
    {
        var (first, second) = (Tell(), Tell());
        Assert.NotEmpty(first.Mishaps);
        Assert.Equal(first.Fingerprint, second.Fingerprint);

        static Report Tell() => Outing.Run(new Options { Seed = 638, Clients = 2, Monkey = 20, Faults = true });
    }

    [Fact]
    public void Another_seed_tells_another()
    {
        Assert.NotEqual(Tell(seed: 1), Tell(seed: 2));

        static string Tell(int seed) => Outing.Run(new Options { Seed = seed, Monkey = 5 }).Fingerprint;
    }
}
