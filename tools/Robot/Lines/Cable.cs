using Gorvash.Proxy;

namespace Gorvash.Robot;

/// One machine's way to the server and back. What becomes of each packet on it is drawn from the run's seed.
sealed class Cable(GameClock clock, LineQuality quality, Random dice, Host machine, Host server)
{
    /// IPv4 and UDP.
    const int HeaderBytes = 28;

    /// Of the packets that are lost on a bad line, so many come twice.
    const double RepeatedForLost = .25;

    static readonly TimeSpan SureRetry = TimeSpan.FromMilliseconds(200);

    /// Nothing gets through.
    public bool IsCut { get; set; }

    /// So many requests will be served without the machine's ever hearing of it.
    public int AnswersToLose { get; set; }

    /// Of what moment the machine's last answer from the server is.
    public TimeSpan NewsOf { get; set; }

    /// As sent, headers and lost packets included.
    public long BytesUp { get; private set; }

    public long BytesDown { get; private set; }

    /// A packet that may come late, twice, after later ones, or never.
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

    /// For a stream that mends its losses itself. It comes once, as soon as the line lets it, unless it is given up before.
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
