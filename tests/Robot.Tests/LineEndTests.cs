using Gorvash.Economy;
using Gorvash.Proxy;

namespace Gorvash.Robot.Tests;

/// <summary>`LineEnd` must behave as the real transport does, in everything on which the game relies.</summary>
public sealed class LineEndTests
{
    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(100, 60, 0)]
    [InlineData(100, 60, 30)]
    public void Reliable_messages_come_once_whole_and_in_order_however_bad_the_line(int lag, int jitter, double loss)
    {
        var clock = new GameClock();
        var quality = new LineQuality(lag, jitter, loss);
        var (client, server) = LineEnd.Pair(clock, new Cable(clock, quality, new Random(1), new Host(clock), new Host(clock)));
        client.Open();
        server.Open();
        var heard = new List<(int Length, byte First)>();
        server.Received = (bytes, _, _) => heard.Add((bytes.Length, bytes[0]));

        (int Length, byte First)[] sent = [.. Enumerable.Range(0, 200).Select(number => (number % 7 == 0 ? 5000 : 20, (byte)number))];
        foreach (var (length, first) in sent)
        {
            var message = new byte[length];
            message[0] = first;
            client.Send(message, RelayProtocol.MatchChannel, isReliable: true);
        }

        clock.Advance(TimeSpan.FromSeconds(60));
        Assert.Equal(sent, heard);
    }

    [Fact]
    public void A_cut_line_is_silence_at_both_ends_and_what_was_sent_comes_once_it_is_mended()
    {
        var clock = new GameClock();
        var cable = new Cable(clock, new LineQuality(20), new Random(1), new Host(clock), new Host(clock));
        var (client, server) = LineEnd.Pair(clock, cable);
        client.Open();
        server.Open();
        var heard = 0;
        client.Received = (_, _, _) => heard++;

        clock.Advance(TimeSpan.FromSeconds(10));
        Assert.InRange(Math.Max(client.Silence.TotalSeconds, server.Silence.TotalSeconds), 0, 1);

        cable.IsCut = true;
        server.Send([1], RelayProtocol.RequestChannel, isReliable: true);
        clock.Advance(TimeSpan.FromSeconds(4));
        Assert.InRange(Math.Min(client.Silence.TotalSeconds, server.Silence.TotalSeconds), 3, 5);
        Assert.Equal(0, heard);

        cable.IsCut = false;
        clock.Advance(TimeSpan.FromSeconds(1));
        Assert.Equal(1, heard);
    }
}
