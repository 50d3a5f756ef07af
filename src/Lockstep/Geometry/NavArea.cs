namespace Gorvash.Lockstep;

/// <summary>
/// An axis-aligned rectangle of walkable ground that belongs to the same regions everywhere. It makes
/// two triangles of the nav mesh.
/// </summary>
internal sealed class NavArea(FPVector2 min, FPVector2 max, ulong regions)
{
    /// <summary>Minimum distance of points from the border of their area, so that it is always clear in which area they are.</summary>
    static readonly FP Margin = FP.Ratio(1, 16);

    public FPVector2 Min => min;
    public FPVector2 Max => max;
    public FPVector2 Centre { get; } = (min + max) / 2;
    public List<NavPortal> Portals { get; } = [];

    public bool IsActive(ulong activeRegions) => (regions & ~activeRegions) == 0;

    /// <summary>Returns the point in this area that is nearest to the given one.</summary>
    public FPVector2 Clamp(FPVector2 point) =>
        new(FPMath.Clamp(point.X, min.X + Margin, max.X - Margin), FPMath.Clamp(point.Y, min.Y + Margin, max.Y - Margin));

    /// <summary>
    /// Returns which of the area's two triangles contains a point: 0 for the one below the rising diagonal, 1 for the one above.
    /// </summary>
    public int HalfAt(FPVector2 point) => FPVector2.Cross(max - min, point - min) > 0 ? 1 : 0;

    public FPVector2 RandomPoint(int half, ref RNGSession dice)
    {
        FP a = dice.Next(), b = dice.Next();
        var (across, up) = half == 0 == a > b ? (a, b) : (b, a);
        return Clamp(min + new FPVector2((max.X - min.X) * across, (max.Y - min.Y) * up));
    }

    /// <summary>Adds a portal to another area, if the two share a stretch of border.</summary>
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

/// <summary>
/// The border to the neighbouring area `To`. `Low` and `High` are the ends of the shared stretch, moved just inside that area.
/// `Length` is the distance between the centres of both areas, by way of the border.
/// </summary>
internal readonly record struct NavPortal(int To, FPVector2 Low, FPVector2 High, FP Length)
{
    /// <summary>The index of the portal that leads back, among the portals of area `To`.</summary>
    public short Back { get; init; }

    /// <summary>Returns where the shortest path between two points crosses this border.</summary>
    public FPVector2 Crossing(FPVector2 from, FPVector2 to)
    {
        var isUpright = Low.X == High.X;
        var before = FPMath.Abs(isUpright ? from.X - Low.X : from.Y - Low.Y) + FP.Epsilon;
        var after = FPMath.Abs(isUpright ? to.X - Low.X : to.Y - Low.Y) + FP.Epsilon;
        var point = FPVector2.Lerp(from, to, before / (before + after));
        return new(FPMath.Clamp(point.X, Low.X, High.X), FPMath.Clamp(point.Y, Low.Y, High.Y));
    }
}
