namespace Gorvash.Lockstep;

/// <summary>A rate limit: allows `perSecond` actions per second on average, and up to `burst` at once after a pause.</summary>
public struct Allowance(int perSecond, int burst)
{
    readonly long _cost = TimeSpan.TicksPerSecond / perSecond;

    /// <summary>The time at which the full burst is available again, in units of `TimeSpan.Ticks`.</summary>
    long _paidAt;

    /// <summary>Returns whether one more action is allowed now, and counts it if so. `now` is the time since any fixed moment.</summary>
    public bool TryTake(TimeSpan now)
    {
        long paidAt = Math.Max(_paidAt, now.Ticks) + _cost;
        if (paidAt - now.Ticks > burst * _cost) return false;

        _paidAt = paidAt;
        return true;
    }
}
