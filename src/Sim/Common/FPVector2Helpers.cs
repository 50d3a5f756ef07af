namespace Gorvash.Sim;

/// <summary>Random points, angles in degrees, and tangents.</summary>
public static class FPVector2Helpers
{
    /// <summary>Returns a random point on the edge of a circle. Takes one random number from the frame.</summary>
    public static FPVector2 RandomInCircumference(Frame frame, FPVector2 origin, FP radius)
    {
        var angle = frame.RNG.Next() * FP.TwoPi;
        return origin + new FPVector2(FPMath.Cos(angle), FPMath.Sin(angle)) * radius;
    }

    /// <summary>
    /// Returns a random point inside a circle. Takes two random numbers from the frame: for the
    /// distance, then for the angle. The square root spreads the points evenly over the area.
    /// </summary>
    public static FPVector2 RandomInsideCircle(Frame frame, FPVector2 origin, FP radius) =>
        RandomInCircumference(frame, origin, FPMath.Sqrt(frame.RNG.Next()) * radius);

    /// <summary>Returns the angle in degrees, positive if `to` lies counter-clockwise of `from`. Opposite directions give 180.</summary>
    public static FP SignedAngle(FPVector2 from, FPVector2 to) => FPVector2.Angle(from, to) * FPMath.Sign(FPVector2.Cross(from, to));

    /// <summary>Returns the angle in degrees between a's direction and the direction from a to b.</summary>
    public static FP CalculateAngle(FPVector2 aPosition, FPVector2 aDirection, FPVector2 bPosition) =>
        FPVector2.Angle(aDirection, bPosition - aPosition);

    public static FP CalculateAngleSigned(FPVector2 aPosition, FPVector2 aDirection, FPVector2 bPosition) =>
        SignedAngle(aDirection, bPosition - aPosition);

    /// <summary>
    /// Finds the points where the tangents from p touch the circle around c: t1 on the right as seen from p, t2 on the
    /// left. If p is inside the circle, both are the circle's nearest point to p. Returns false if p is the centre.
    /// </summary>
    public static bool CalculateTangents(FPVector2 p, FPVector2 c, FP r, out FPVector2 t1, out FPVector2 t2)
    {
        t1 = t2 = default;
        var distance = FPMath.Sqrt(FPVector2.DistanceSquared(c, p));
        if (distance == 0)
        {
            Log.Error(p == c
                ? "The position of the two centers is the same. Returning default values."
                : "The distance between the two centers was 0 or at least one of the values was invalid. Returning default values.");
            return false;
        }

        var spread = FPMath.Asin(r / distance);
        var towards = FPMath.Atan2(c.Y - p.Y, c.X - p.X);
        t1 = c + new FPVector2(r * FPMath.Sin(towards - spread), -r * FPMath.Cos(towards - spread));
        t2 = c + new FPVector2(-r * FPMath.Sin(towards + spread), r * FPMath.Cos(towards + spread));
        return true;
    }
}

public static class FPHelpers
{
    public static FP Lerp(FP a, FP b, FP f)
    {
        f = FPMath.Clamp01(f);
        return (1 - f) * a + f * b;
    }

    /// <summary>Interpolates between two headings in radians, the short way round. The result lies in (-π, π].</summary>
    public static FP RadiansLerp(FP a, FP b, FP f) =>
        FPMath.Atan2(Lerp(FPMath.Sin(a), FPMath.Sin(b), f), Lerp(FPMath.Cos(a), FPMath.Cos(b), f));
}
