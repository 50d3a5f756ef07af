namespace Gorvash.Lockstep;

/// Keeps a client's clock just so far ahead of the relay's that its inputs come in time: further on a restless line.
sealed class Pace
{
    /// The slack that a jump aims at.
    public const int JumpSlack = 5;

    const int LeastSlack = 4, MaxPercent = 5;

    /// Later than this, running a little faster would take seconds to mend it.
    const int HopelessSlack = -3;

    FP _slack = JumpSlack, _deviation;
    TimeSpan _deafFor;

    public bool IsFarBehind { get; private set; }

    public void Report(int slack)
    {
        if (_deafFor > TimeSpan.Zero) return;

        IsFarBehind = slack < HopelessSlack;
        _deviation += (FPMath.Abs(slack - _slack) - _deviation) / 10;
        _slack += (slack - _slack) / 10;
    }

    /// The reports of the next round trip still speak of the time before the jump.
    public void Jumped(TimeSpan roundTrip)
    {
        _slack = JumpSlack;
        _deafFor = roundTrip + TimeSpan.FromMilliseconds(100L);
        IsFarBehind = false;
    }

    /// One per cent more or less for each tick of error.
    public TimeSpan Stretch(TimeSpan elapsed)
    {
        _deafFor -= elapsed;
        var percent = FPMath.Clamp(LeastSlack + 2 * _deviation - _slack, -MaxPercent, MaxPercent);
        return elapsed + TimeSpan.FromTicks((elapsed.Ticks * percent.Raw >> 16) / 100);
    }
}
