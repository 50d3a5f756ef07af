using Gorvash.Lockstep;

namespace Gorvash.MatchView;

/// A correction of the match may announce a moment of an ultimate again, a few ticks off. This lets it through once.
struct OncePerUse
{
    /// Longer than any correction, and shorter than any cooldown.
    const int Ticks = Frame.TicksPerSecond * 3 / 4;

    int _quietUntil;

    public bool IsNew(Frame predicted)
    {
        if (predicted.Number < _quietUntil) return false;

        _quietUntil = predicted.Number + Ticks;
        return true;
    }
}
