namespace Gorvash.Lockstep;

/// <summary>
/// Keeps a client's clock far enough ahead of the relay's for its inputs to arrive in time, but not further. The less steady the
/// connection, the larger the lead. "Slack" means how many ticks early the inputs arrive at the relay.
/// </summary>
sealed class Pace
{
    /// <summary>The slack at which the clock aims when it jumps, in ticks.</summary>
    public const int JumpSlack = 5;

    const int LeastSlack = 4, MaxPercent = 5;

    /// <summary>
    /// Outside of these limits the clock jumps or stops, because running a little faster or slower
    /// would take seconds to correct it.
    /// </summary>
    const int HopelessSlack = -3, AbsurdSlack = 30;

    FP _slack = JumpSlack, _deviation;
    TimeSpan _deafFor, _restsFor;

    public bool IsFarBehind { get; private set; }

    /// <summary>Whether the client is far ahead because the relay has stood still.</summary>
    public bool IsFarAhead { get; private set; }

    public void Report(int slack)
    {
        if (_deafFor > TimeSpan.Zero) return;

        IsFarBehind = slack < HopelessSlack;
        IsFarAhead = slack > AbsurdSlack;
        _deviation += (FPMath.Abs(slack - _slack) - _deviation) / 10;
        _slack += (slack - _slack) / 10;
    }

    /// <summary>
    /// Call this after the clock has jumped. For one round trip it ignores reports, since they still
    /// describe the time before the jump.
    /// </summary>
    public void Jumped(TimeSpan roundTrip)
    {
        _slack = JumpSlack;
        _deafFor = roundTrip + TimeSpan.FromMilliseconds(100L);
        IsFarBehind = false;
    }

    /// <summary>Stops the clock for some time, so that the relay can catch up.</summary>
    public void Rest(TimeSpan time, TimeSpan roundTrip)
    {
        Jumped(roundTrip + time);
        _restsFor = time;
        IsFarAhead = false;
    }

    /// <summary>Returns the elapsed time, made longer or shorter by one per cent for each tick by which the slack is wrong.</summary>
    public TimeSpan Stretch(TimeSpan elapsed)
    {
        _deafFor -= elapsed;
        _restsFor -= elapsed;
        if (_restsFor > TimeSpan.Zero) return TimeSpan.Zero;

        var percent = FPMath.Clamp(LeastSlack + 2 * _deviation - _slack, -MaxPercent, MaxPercent);
        return elapsed + TimeSpan.FromTicks((elapsed.Ticks * percent.Raw >> 16) / 100);
    }
}
