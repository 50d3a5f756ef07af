namespace Gorvash.Sim;

/// <summary>Detects targets in a full circle around the detector.</summary>
public class CircleAreaDetectionData : DetectionData
{
    public override bool TryGetDetectedEntity(Frame frame, EntityRef source, DetectionConfiguration configuration, out EntityRef target)
    {
        var found = TryGetEntityInCircle(frame, source, configuration.Distance, out var candidates);
        target = found ? GetClosestTarget(frame, source, candidates) : EntityRef.None;
        return found;
    }

    public override bool TryGetDetectedEntity(Frame frame, EntityRef originOfDetection, DetectionConfiguration configuration,
        ReadOnlySpan<EntityRef> entitiesToIgnore, out EntityRef target)
    {
        TryGetEntityInCircle(frame, originOfDetection, configuration.Distance, out var candidates);
        var kept = 0;
        foreach (var candidate in candidates)
            if (!entitiesToIgnore.Contains(candidate))
                candidates[kept++] = candidate;

        target = kept > 0 ? GetClosestTarget(frame, originOfDetection, candidates[..kept]) : EntityRef.None;
        return kept > 0;
    }

    public override bool TryGetPathfindingObstaclesInsideRange(Frame frame, EntityRef source, DetectionConfiguration configuration,
        out Span<EntityRef> detectedTargets)
    {
        var obstacles = LayerConstants.GetPathfindingObstaclesLayerMask(frame);
        return TryGetHitsInShape(frame, Shape2D.Circle(configuration.Distance), source, obstacles, out detectedTargets);
    }

    protected bool TryGetEntityInCircle(Frame frame, EntityRef detector, FP distance, out Span<EntityRef> targets) =>
        TryGetHitsInShape(frame, Shape2D.Circle(distance), detector,
            LayerConstants.GetLayerMask(frame, DetectCharacters, DetectEnemies, false, false),
            out targets);

    /// <summary>Returns false if the shape contains nothing but the entity itself.</summary>
    static bool TryGetHitsInShape(Frame frame, scoped in Shape2D shape, EntityRef entity, int layerMask, out Span<EntityRef> targets)
    {
        targets = [];
        if (!frame.TryGet<Transform2D>(entity, out var transform)) return false;

        var hits = PhysicsHelper.OverlapShape(frame, transform.Value, layerMask, shape);
        if (hits.IsEmpty || (hits.Length == 1 && hits[0].Entity == entity)) return false;

        targets = PhysicsHelper.GetEntitiesInHitCollection(frame, hits);
        return true;
    }
}
