namespace Gorvash.Lockstep;

/// <summary>Lets something happen so often in a second, with a burst saved up.</summary>
public struct Allowance(int perSecond, int burst)
{
    readonly long _cost = TimeSpan.TicksPerSecond / perSecond;

    /// <summary>When everything taken so far will have been paid for.</summary>
    long _paidAt;

    /// <summary>`now` counts from any fixed moment in the past.</summary>
    public bool TryTake(TimeSpan now)
    {
        long paidAt = Math.Max(_paidAt, now.Ticks) + _cost;
        if (paidAt - now.Ticks > burst * _cost) return false;

        _paidAt = paidAt;
        return true;
    }
}
