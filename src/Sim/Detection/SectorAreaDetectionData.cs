namespace Gorvash.Sim;

/// <summary>Detects targets ahead, within the detector's angle. A target counts even if only its edge lies within the angle.</summary>
public sealed class SectorAreaDetectionData : CircleAreaDetectionData
{
    public override bool TryGetDetectedEntity(Frame frame, EntityRef source, DetectionConfiguration configuration, out EntityRef target)
    {
        var found = TryGetEntityInCircle(frame, source, configuration.Distance, out var candidates);
        target = found
            ? GetClosestTarget(frame, source, FilterEntitiesByAngles(frame, source, configuration.Angle, candidates))
            : EntityRef.None;
        return found;
    }

    static Span<EntityRef> FilterEntitiesByAngles(Frame frame, EntityRef detector, FP totalAngle, Span<EntityRef> candidates)
    {
        var transform = frame.Get<Transform2D>(detector);
        var kept = 0;
        foreach (var candidate in candidates)
            if (candidate != detector && ShouldBeDetected(frame, candidate, transform.Position, transform.Up, totalAngle / 2))
                candidates[kept++] = candidate;
        return candidates[..kept];
    }

    static bool ShouldBeDetected(Frame frame, EntityRef entity, FPVector2 position, FPVector2 direction, FP halfAngle)
    {
        if (!frame.TryGet<PhysicsCollider2D>(entity, out var collider))
        {
            Log.Warn("ERROR: Detected an entity without a collider, ignoring it in detection.");
            return false;
        }

        var centre = frame.Get<Transform2D>(entity).Position;
        if (!FPVector2Helpers.CalculateTangents(position, centre, collider.Value.Shape.Radius, out var rightEdge, out var leftEdge))
        {
            Log.Error($"#DETECTION# {entity} Trying to make invalid calculations for Sector Detection. Returning no detection.");
            return false;
        }

        var right = FPVector2Helpers.CalculateAngleSigned(position, direction, rightEdge);
        var left = FPVector2Helpers.CalculateAngleSigned(position, direction, leftEdge);
        return FPMath.Abs(right) < halfAngle || FPMath.Abs(left) < halfAngle || (right < halfAngle && left > -halfAngle);
    }
}
