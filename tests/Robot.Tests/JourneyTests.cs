namespace Gorvash.Robot.Tests;

public sealed class JourneyTests
{
    public static TheoryData<string> Names => [.. Journey.All.Where(journey => !journey.IsLong).Select(journey => journey.Name)];

    [Theory]
    [MemberData(nameof(Names))]
    public void A_journey_ends_well(string name)
    {
        var report = Outing.Run(new Options { Journey = Journey.Named(name) });

        Assert.True(report.Ok, $"tools/Robot --journey {name} --verbose\n{report.Text()}");
    }
}
