using Gorvash.Lockstep;

namespace Gorvash.MatchView;

/// <summary>A correction of the match may announce a moment of an ultimate again, a few ticks off. This lets it through once.</summary>
struct OncePerUse
{
    /// <summary>Longer than any correction, and shorter than any cooldown.</summary>
    const int Ticks = Frame.TicksPerSecond * 3 / 4;

    int _quietUntil;

    public bool IsNew(Frame predicted)
    {
        if (predicted.Number < _quietUntil) return false;

        _quietUntil = predicted.Number + Ticks;
        return true;
    }
}
