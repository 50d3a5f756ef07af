using System.Numerics;

namespace Gorvash.MatchView;

/// <summary>A position on the floor, and a yaw in degrees.</summary>
readonly record struct Footing(Vector3 Position, float Yaw)
{
    public static Footing Of(in Lockstep.Transform2D transform) => new(transform.Position.ToWorld(), transform.Rotation.ToYaw());

    public static Footing operator +(Footing a, Footing b) => new(a.Position + b.Position, a.Yaw + b.Yaw);

    /// <summary>Returns the change from `b` to `a`. Its yaw is the shorter way round, from -180 to 180 degrees.</summary>
    public static Footing operator -(Footing a, Footing b) => new(a.Position - b.Position, MathF.IEEERemainder(a.Yaw - b.Yaw, 360));

    public static Footing operator *(Footing footing, float factor) => new(footing.Position * factor, footing.Yaw * factor);
}

/// <summary>
/// Turns the ticks of a match into a smooth path, by interpolating between the last two.
/// When a correction changes past ticks, the shown position keeps its distance to the new path at first, and then approaches it.
/// </summary>
struct Glide
{
    /// <summary>A change of position by more than this, in world units, is a jump, and isn't smoothed.</summary>
    const float JumpDistance = 3;

    /// <summary>Seconds in which the distance left by a correction shrinks by half.</summary>
    const float HalfLife = 0.06f;

    Footing _latest, _error;
    int _latestTick;
    float _latestAlpha;
    bool _hasPast;

    /// <summary>Returns the position to show. `corrected` is true if ticks were simulated again since the last call.</summary>
    public Footing Next(Footing previous, Footing current, int tick, float alpha, bool corrected, float seconds)
    {
        var step = current - previous;
        if (IsJump(step)) step = default;
        var now = current + step * (alpha - 1);

        _error *= MathF.Pow(0.5f, seconds / HalfLife);
        if (_hasPast && corrected) _error += _latest - (now - step * (tick - _latestTick + alpha - _latestAlpha));
        if (IsJump(_error)) _error = default;

        _latest = now;
        _latestTick = tick;
        _latestAlpha = alpha;
        _hasPast = true;
        return now + _error;
    }

    static bool IsJump(Footing change) => change.Position.LengthSquared() > JumpDistance * JumpDistance;
}
