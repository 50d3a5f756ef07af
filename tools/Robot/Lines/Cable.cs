using Gorvash.Proxy;

namespace Gorvash.Robot;

/// <summary>One machine's way to the server and back. What becomes of each packet on it is drawn from the run's seed.</summary>
sealed class Cable(GameClock clock, LineQuality quality, Random dice, Host machine, Host server)
{
    /// <summary>IPv4 and UDP.</summary>
    const int HeaderBytes = 28;

    /// <summary>Of the packets that are lost on a bad line, so many come twice.</summary>
    const double RepeatedForLost = .25;

    static readonly TimeSpan SureRetry = TimeSpan.FromMilliseconds(200);

    /// <summary>Nothing gets through.</summary>
    public bool IsCut { get; set; }

    /// <summary>So many requests will be served without the machine's ever hearing of it.</summary>
    public int AnswersToLose { get; set; }

    /// <summary>Of what moment the machine's last answer from the server is.</summary>
    public TimeSpan NewsOf { get; set; }

    /// <summary>As sent, headers and lost packets included.</summary>
    public long BytesUp { get; private set; }

    public long BytesDown { get; private set; }

    /// <summary>A packet that may come late, twice, after later ones, or never.</summary>
    public void Carry(int bytes, bool isUp, Action arrive)
    {
        if ((isUp ? machine : server).IsFrozen) return;

        if (isUp) BytesUp += bytes + HeaderBytes;
        else BytesDown += bytes + HeaderBytes;

        var fate = dice.NextDouble() * 100;
        var delay = Delay();
        if (IsCut || fate < quality.LossPercent) return;

        Deliver(delay, isUp, arrive);
        if (fate < quality.LossPercent * (1 + RepeatedForLost)) Deliver(Delay(), isUp, arrive);
    }

    /// <summary>For a stream that mends its losses itself. It comes once, as soon as the line lets it, unless it is given up before.</summary>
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
