using System.Numerics;
using Gorvash.Lockstep;

namespace Gorvash.MatchView;

/// <summary>Converts between the match's fixed-point plane and the world's floats. The point (x, y) is (x, 0, y) in the world.</summary>
public static class SimulationUnits
{
    const float One = 65536;

    public static float ToFloat(this FP value) => value.Raw / One;

    public static Vector2 ToVector2(this FPVector2 point) => new(point.X.ToFloat(), point.Y.ToFloat());

    public static Vector3 ToWorld(this FPVector2 point) => new(point.X.ToFloat(), 0, point.Y.ToFloat());

    /// <summary>Converts a match's rotation, in radians counterclockwise, to a node's yaw, in degrees clockwise.</summary>
    public static float ToYaw(this FP rotation) => -float.RadiansToDegrees(rotation.ToFloat());

    /// <summary>Returns the elapsed share of the timer's interval, from 0 to 1.</summary>
    public static float Share(this Sim.Timer timer) =>
        timer.Interval > 0 ? Math.Clamp(1 - timer.TimeLeft.ToFloat() / timer.Interval.ToFloat(), 0, 1) : 0;

    public static FPVector2 ToFixed(this Vector2 point) => new(FP.FromRaw((long)(point.X * One)), FP.FromRaw((long)(point.Y * One)));
}
