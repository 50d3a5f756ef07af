using Gorvash.Client;
using Gorvash.Client.Kernel;

namespace Gorvash.Robot.Tests;

/// <summary>On a slow line, everything takes longer, but a player who is there must not be taken for one who isn't.</summary>
public sealed class SlowLineTests
{
    /// <summary>
    /// The relay once thought that the game was hanging, because the report that it was in a room had yet to arrive. With the longer lag,
    /// the game also gave up waiting for its own start of the match. Either began the search anew.
    /// </summary>
    [Theory]
    [InlineData(1500, 10)]
    [InlineData(4000, 0)]
    public void Whoever_is_alone_gets_a_match_from_the_first_search(int lagMs, float lossPercent)
    {
        var searches = 0;
        var journey = new Improvised(async player =>
        {
            player.Machine.Client.Resolve<IMessageBus>().Subscribe<SearchBegunAnewEvent>(_ => searches++);
            await player.Press("Play", seconds: 30);
            await player.MeetMatch(90);
        });
        var report = Outing.Run(new Options { Journey = journey, LagMs = lagMs, LossPercent = lossPercent });

        Assert.True(report.Ok, report.Text());
        Assert.Equal(0, searches);
    }
}
