namespace Gorvash.Robot.Tests;

public sealed class MonkeyTests
{
    [Fact]
    public void A_monkey_finds_nothing()
    {
        var report = Outing.Run(new Options { Monkey = 600 });

        Assert.True(report.Ok, $"tools/Robot --monkey 600 --verbose\n{report.Text()}");
        Assert.InRange(report.Actions, 600, int.MaxValue);
    }
}
