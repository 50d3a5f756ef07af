using Gorvash.Lockstep;

namespace Gorvash.MatchView;

/// <summary>Filters repeated events of an ultimate. A correction of the match may raise an event again, a few ticks off.</summary>
struct OncePerUse
{
    /// <summary>Ticks during which a repeated event is ignored. Longer than any correction, and shorter than any cooldown.</summary>
    const int Ticks = Frame.TicksPerSecond * 3 / 4;

    int _quietUntil;

    public bool IsNew(Frame predicted)
    {
        if (predicted.Number < _quietUntil) return false;

        _quietUntil = predicted.Number + Ticks;
        return true;
    }
}
