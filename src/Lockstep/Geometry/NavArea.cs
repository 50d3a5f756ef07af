namespace Gorvash.Lockstep;

/// <summary>An upright rectangle of walkable ground that needs the same regions all over. It makes two triangles of the mesh.</summary>
internal sealed class NavArea(FPVector2 min, FPVector2 max, ulong regions)
{
    /// <summary>Points are kept this far inside, so that it is never in doubt which area they are in.</summary>
    static readonly FP Margin = FP.Ratio(1, 16);

    public FPVector2 Min => min;
    public FPVector2 Max => max;
    public FPVector2 Centre { get; } = (min + max) / 2;
    public List<NavPortal> Portals { get; } = [];

    public bool IsActive(ulong activeRegions) => (regions & ~activeRegions) == 0;

    /// <summary>The point inside that is nearest to this one.</summary>
    public FPVector2 Clamp(FPVector2 point) =>
        new(FPMath.Clamp(point.X, min.X + Margin, max.X - Margin), FPMath.Clamp(point.Y, min.Y + Margin, max.Y - Margin));

    /// <summary>The first half lies below the rising diagonal, the second above it.</summary>
    public int HalfAt(FPVector2 point) => FPVector2.Cross(max - min, point - min) > 0 ? 1 : 0;

    public FPVector2 RandomPoint(int half, ref RNGSession dice)
    {
        FP a = dice.Next(), b = dice.Next();
        var (across, up) = half == 0 == a > b ? (a, b) : (b, a);
        return Clamp(min + new FPVector2((max.X - min.X) * across, (max.Y - min.Y) * up));
    }

    /// <summary>Adds the way to the other area, if the two share a stretch of border.</summary>
    public void Connect(NavArea other, int otherIndex)
    {
        var low = new FPVector2(FPMath.Max(min.X, other.Min.X), FPMath.Max(min.Y, other.Min.Y));
        var high = new FPVector2(FPMath.Min(max.X, other.Max.X), FPMath.Min(max.Y, other.Max.Y));
        if (low.X > high.X || low.Y > high.Y || low == high) return;

        var middle = (low + high) / 2;
        var length = FPVector2.Distance(Centre, middle) + FPVector2.Distance(middle, other.Centre);
        Portals.Add(new NavPortal(otherIndex, other.Clamp(low), other.Clamp(high), length));
    }
}

/// <summary>The border to a neighbouring area, as a stretch just inside that area, and how far it is from centre to centre.</summary>
internal readonly record struct NavPortal(int To, FPVector2 Low, FPVector2 High, FP Length)
{
    /// <summary>Which of that area's portals leads back.</summary>
    public short Back { get; init; }

    /// <summary>Where one crosses it on the shortest way between two points.</summary>
    public FPVector2 Crossing(FPVector2 from, FPVector2 to)
    {
        var isUpright = Low.X == High.X;
        var before = FPMath.Abs(isUpright ? from.X - Low.X : from.Y - Low.Y) + FP.Epsilon;
        var after = FPMath.Abs(isUpright ? to.X - Low.X : to.Y - Low.Y) + FP.Epsilon;
        var point = FPVector2.Lerp(from, to, before / (before + after));
        return new(FPMath.Clamp(point.X, Low.X, High.X), FPMath.Clamp(point.Y, Low.Y, High.Y));
    }
}
