namespace Gorvash.Sim;

public enum EKCCMovementType { None, Free, Tangent }

/// <summary>How the walls affect a moving circle: which way it can go, and how deep it is inside them.</summary>
public struct KCCMovementData
{
    static readonly FP RightAngle = FP.FromRaw(102942);
    static readonly FP ShortestSlideSquared = FP.FromRaw(7);

    public EKCCMovementType Type;

    /// <summary>The wanted direction, turned along the nearest wall if it leads into it, or zero if it leads straight into it.</summary>
    public FPVector2 Direction;

    /// <summary>The movement that takes the circle out of the walls: the sum over all walls that it touches.</summary>
    public FPVector2 Correction;

    /// <summary>How deep the circle is in the nearest wall.</summary>
    public FP MaxPenetration;

    public static int Walls(Frame frame) =>
        LayerConstants.GetLayerMask(
            frame, detectCharacters: false, detectEnemies: false, detectStatics: true, detectStaticsAllowAttacks: true);

    public static KCCMovementData Query(Frame frame, FPVector2 position, FP radius, int maxContacts, FPVector2 direction)
    {
        bool steered = direction != FPVector2.Zero;
        var data = new KCCMovementData { Type = steered ? EKCCMovementType.Free : EKCCMovementType.None, Direction = direction };

        var hits = frame.Physics.Overlap(position, 0, Shape2D.Circle(radius), Walls(frame), QueryOptions.Statics);
        hits.SortByDistance(position);
        for (int i = 0; i < Math.Min(hits.Length, maxContacts); i++)
        {
            // Uses the hit's `Normal` and `Depth`: a way out computed from its `Point` would lead further in once the centre is inside.
            data.Correction += hits[i].Normal * hits[i].Depth;
            if (i > 0) continue;

            data.MaxPenetration = hits[i].Depth;
            if (steered && FPVector2.Radians(direction.Normalized, hits[i].Normal) > RightAngle) data.SlideAlong(hits[i].Normal);
        }

        return data;
    }

    void SlideAlong(FPVector2 normal)
    {
        var slide = Direction - normal * FPVector2.Dot(Direction, normal);
        bool headOn = slide.SqrMagnitude < ShortestSlideSquared;
        Type = headOn ? EKCCMovementType.None : EKCCMovementType.Tangent;
        Direction = headOn ? FPVector2.Zero : slide.Normalized;
    }
}
