using System.Numerics;

namespace Gorvash.MatchView;

/// <summary>Where something stands on the floor, and its yaw in degrees.</summary>
readonly record struct Footing(Vector3 Position, float Yaw)
{
    public static Footing Of(in Lockstep.Transform2D transform) => new(transform.Position.ToWorld(), transform.Rotation.ToYaw());

    public static Footing operator +(Footing a, Footing b) => new(a.Position + b.Position, a.Yaw + b.Yaw);

    /// <summary>The turn is the short way round.</summary>
    public static Footing operator -(Footing a, Footing b) => new(a.Position - b.Position, MathF.IEEERemainder(a.Yaw - b.Yaw, 360));

    public static Footing operator *(Footing footing, float factor) => new(footing.Position * factor, footing.Yaw * factor);
}

/// <summary>
/// Turns the ticks of a match into a smooth path. It shows the point between the last two ticks, and when a correction
/// moves the past, it keeps the difference and lets it melt away.
/// </summary>
struct Glide
{
    /// <summary>Whatever goes farther at once was meant to jump.</summary>
    const float JumpDistance = 3;

    /// <summary>Seconds in which half of a correction is caught up.</summary>
    const float HalfLife = 0.06f;

    Footing _latest, _error;
    int _latestTick;
    bool _hasPast;

    /// <summary>Corrected says that ticks were played again since the last call.</summary>
    public Footing Next(Footing previous, Footing current, int tick, float alpha, bool corrected, float seconds)
    {
        var step = current - previous;
        if (IsJump(step)) step = default;

        _error *= MathF.Pow(0.5f, seconds / HalfLife);
        if (_hasPast && corrected) _error += _latest - (current - step * (tick - _latestTick));
        if (IsJump(_error)) _error = default;

        _latest = current;
        _latestTick = tick;
        _hasPast = true;
        return current + step * (alpha - 1) + _error;
    }

    static bool IsJump(Footing change) => change.Position.LengthSquared() > JumpDistance * JumpDistance;
}
