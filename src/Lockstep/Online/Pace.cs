namespace Gorvash.Lockstep;

/// <summary>Keeps a client's clock just so far ahead of the relay's that its inputs come in time: further on a restless line.</summary>
sealed class Pace
{
    /// <summary>The slack that a jump aims at.</summary>
    public const int JumpSlack = 5;

    const int LeastSlack = 4, MaxPercent = 5;

    /// <summary>Beyond these, running a little faster or slower would take seconds to mend it.</summary>
    const int HopelessSlack = -3, AbsurdSlack = 30;

    FP _slack = JumpSlack, _deviation;
    TimeSpan _deafFor, _restsFor;

    public bool IsFarBehind { get; private set; }

    /// <summary>The relay has stood still.</summary>
    public bool IsFarAhead { get; private set; }

    public void Report(int slack)
    {
        if (_deafFor > TimeSpan.Zero) return;

        IsFarBehind = slack < HopelessSlack;
        IsFarAhead = slack > AbsurdSlack;
        _deviation += (FPMath.Abs(slack - _slack) - _deviation) / 10;
        _slack += (slack - _slack) / 10;
    }

    /// <summary>The reports of the next round trip still speak of the time before the jump.</summary>
    public void Jumped(TimeSpan roundTrip)
    {
        _slack = JumpSlack;
        _deafFor = roundTrip + TimeSpan.FromMilliseconds(100L);
        IsFarBehind = false;
    }

    /// <summary>Lets the relay catch up.</summary>
    public void Rest(TimeSpan time, TimeSpan roundTrip)
    {
        Jumped(roundTrip + time);
        _restsFor = time;
        IsFarAhead = false;
    }

    /// <summary>One per cent more or less for each tick of error.</summary>
    public TimeSpan Stretch(TimeSpan elapsed)
    {
        _deafFor -= elapsed;
        _restsFor -= elapsed;
        if (_restsFor > TimeSpan.Zero) return TimeSpan.Zero;

        var percent = FPMath.Clamp(LeastSlack + 2 * _deviation - _slack, -MaxPercent, MaxPercent);
        return elapsed + TimeSpan.FromTicks((elapsed.Ticks * percent.Raw >> 16) / 100);
    }
}
