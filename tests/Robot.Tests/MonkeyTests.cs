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

    [Fact]
    public void Nor_do_two_in_the_shell()
    {
        var report = Outing.Run(new Options { Journey = Journey.Named("shell"), Monkey = 300 });

        Assert.True(report.Ok, $"tools/Robot --journey shell --monkey 300 --verbose\n{report.Text()}");
    }
}
