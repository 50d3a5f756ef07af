using Gorvash.Proxy;

namespace Gorvash.Robot;

/// <summary>The simulated connection between one machine and the server. The run's seed decides what happens to each packet.</summary>
sealed class Cable(GameClock clock, LineQuality quality, Random dice, Host machine, Host server)
{
    /// <summary>How many packets arrive twice, for each one that is lost.</summary>
    const double RepeatedForLost = .25;

    static readonly TimeSpan SureRetry = TimeSpan.FromMilliseconds(200);

    /// <summary>Whether the line is cut, so that nothing gets through.</summary>
    public bool IsCut { get; set; }

    /// <summary>The number of coming requests that the server will carry out, but whose answers will be lost.</summary>
    public int AnswersToLose { get; set; }

    /// <summary>When the server sent the last answer that has reached the machine.</summary>
    public TimeSpan NewsOf { get; set; }

    /// <summary>Bytes that the machine has sent, including headers and lost packets.</summary>
    public long BytesUp { get; private set; }

    public long BytesDown { get; private set; }

    /// <summary>Sends a packet, which may arrive late, twice, after later ones, or never. Calls `arrive` each time it arrives.</summary>
    public void Carry(int bytes, bool isUp, Action arrive)
    {
        if ((isUp ? machine : server).IsFrozen) return;

        if (isUp) BytesUp += bytes + UdpProxy.HeaderBytes;
        else BytesDown += bytes + UdpProxy.HeaderBytes;

        var fate = dice.NextDouble() * 100;
        var delay = Delay();
        if (IsCut || fate < quality.LossPercent) return;

        Deliver(delay, isUp, arrive);
        if (fate < quality.LossPercent * (1 + RepeatedForLost)) Deliver(Delay(), isUp, arrive);
    }

    /// <summary>
    /// Sends data as over a stream that repeats what is lost. Calls `arrive` once, as soon as the line allows it, unless `token` is
    /// cancelled before.
    /// </summary>
    public void CarrySurely(bool isUp, Action arrive, CancellationToken token = default)
    {
        if (token.IsCancellationRequested) return;

        var isLost = dice.NextDouble() * 100 < quality.LossPercent;
        if (IsCut || isLost) clock.After(SureRetry, () => CarrySurely(isUp, arrive, token));
        else Deliver(Delay(), isUp, arrive);
    }

    TimeSpan Delay() => TimeSpan.FromMilliseconds(quality.LagMs / 2.0 + dice.NextDouble() * quality.JitterMs);

    void Deliver(TimeSpan delay, bool isUp, Action arrive) => clock.After(delay, () => (isUp ? server : machine).Take(arrive));
}
