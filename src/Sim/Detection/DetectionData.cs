namespace Gorvash.Sim;

/// <summary>Whom a detector looks for, and in what area.</summary>
[AssetKind(193)]
public abstract class DetectionData : Asset
{
    public bool DetectEnemies;
    public bool DetectCharacters;

    /// <summary>True when anybody else is in range, even if none of them qualifies as the target.</summary>
    public abstract bool TryGetDetectedEntity(Frame frame, EntityRef source, DetectionConfiguration configuration, out EntityRef target);

    public abstract bool TryGetDetectedEntity(Frame frame, EntityRef originOfDetection, DetectionConfiguration configuration,
        ReadOnlySpan<EntityRef> entitiesToIgnore, out EntityRef target);

    /// <summary>A static obstacle is no entity, and is listed as the empty reference.</summary>
    public abstract bool TryGetPathfindingObstaclesInsideRange(Frame frame, EntityRef source, DetectionConfiguration configuration,
        out Span<EntityRef> detectedTargets);

    /// <summary>Any hero comes before any enemy; then the nearest, and of equally near ones the last.</summary>
    public static EntityRef GetClosestTarget(Frame frame, EntityRef detectorEntity, ReadOnlySpan<EntityRef> possibleTargets)
    {
        var position = frame.Get<Transform2D>(detectorEntity).Position;
        (EntityRef Entity, FP Distance, bool IsHero) best = (EntityRef.None, FP.UsableMax, false);
        foreach (var candidate in possibleTargets)
        {
            if (candidate == detectorEntity || !frame.TryGet<Transform2D>(candidate, out var transform)) continue;

            var isHero = frame.Has<Character>(candidate);
            var distance = FPVector2.Distance(position, transform.Value.Position);
            if (isHero == best.IsHero ? distance <= best.Distance : isHero) best = (candidate, distance, isHero);
        }

        return best.Entity;
    }
}

/// <summary>The cone of a detection query.</summary>
[FrameData(409)]
public partial record struct DetectionConfiguration
{
    public FP Angle;
    public FP Distance;
}
