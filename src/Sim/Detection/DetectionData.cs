namespace Gorvash.Sim;

/// <summary>Whom a detector looks for, and in what area.</summary>
[AssetKind(193)]
public abstract class DetectionData : Asset
{
    public bool DetectEnemies;
    public bool DetectCharacters;

    /// <summary>Finds the best target. Returns true if any other entity is in range, even if none can be the target.</summary>
    public abstract bool TryGetDetectedEntity(Frame frame, EntityRef source, DetectionConfiguration configuration, out EntityRef target);

    public abstract bool TryGetDetectedEntity(Frame frame, EntityRef originOfDetection, DetectionConfiguration configuration,
        ReadOnlySpan<EntityRef> entitiesToIgnore, out EntityRef target);

    /// <summary>Finds the obstacles in range. Static obstacles aren't entities, so they are listed as `EntityRef.None`.</summary>
    public abstract bool TryGetPathfindingObstaclesInsideRange(Frame frame, EntityRef source, DetectionConfiguration configuration,
        out Span<EntityRef> detectedTargets);

    /// <summary>Returns the nearest hero or, if there is none, the nearest enemy. Of equally near ones, the last wins.</summary>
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
