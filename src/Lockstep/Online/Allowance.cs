namespace Gorvash.Lockstep;

/// Lets something happen so often in a second, with a burst saved up.
public struct Allowance(int perSecond, int burst)
{
    readonly long _cost = TimeSpan.TicksPerSecond / perSecond;

    /// When everything taken so far will have been paid for.
    long _paidAt;

    /// `now` counts from any fixed moment in the past.
    public bool TryTake(TimeSpan now)
    {
        long paidAt = Math.Max(_paidAt, now.Ticks) + _cost;
        if (paidAt - now.Ticks > burst * _cost) return false;

        _paidAt = paidAt;
        return true;
    }
}
