namespace Gorvash.Sim;

/// <summary>An entity's target detection for auto-attacks.</summary>
[FrameData(739)]
public partial struct Detection : IComponent
{
    public AssetRef<DetectionData> DetectionData;
    /// <summary>The detecting entity.</summary>
    public EntityRef Source;
    /// <summary>Current detected target.</summary>
    public EntityRef Target;
    public FP Angle;
    public FP Distance;

    public readonly bool HasTarget => Target != EntityRef.None;

    /// <summary>Chooses the target again, and raises events for the view if it has changed.</summary>
    public void Update(Frame frame)
    {
        var previous = Target;
        var found = Look(frame, out Target);
        if (Target == previous) return;

        if (previous != EntityRef.None) frame.Events.TargetRemoved(Source, previous);
        if (found) frame.Events.TargetDetected(Source, Target);
    }

    /// <summary>Returns whether the best target in range is of the wanted type. `targetDetected` is set even if it is not.</summary>
    public readonly bool IsAnythingInsideRange(Frame frame, eDetectionType detectionType, out EntityRef targetDetected)
    {
        targetDetected = Target;
        if (detectionType == eDetectionType.ANYTHING && HasTarget) return true;

        return Look(frame, out targetDetected) && detectionType switch
        {
            eDetectionType.ONLY_CHARACTERS => frame.Has<Character>(targetDetected),
            eDetectionType.ONLY_ENEMIES => frame.Has<Enemy>(targetDetected),
            _ => true,
        };
    }

    readonly bool Look(Frame frame, out EntityRef target)
    {
        target = EntityRef.None;
        return frame.Find(DetectionData) is { } data
            && data.TryGetDetectedEntity(frame, Source, new() { Angle = Angle, Distance = Distance }, out target);
    }
}

/// <summary>Whom a detection looks for.</summary>
public enum eDetectionType : byte
{
    ANYTHING = 0,
    ONLY_ENEMIES = 1,
    ONLY_CHARACTERS = 2,
}

[Event(14)]
public readonly partial record struct EventTargetDetected(EntityRef detector, EntityRef target);

[Event(15)]
public readonly partial record struct EventTargetRemoved(EntityRef detector, EntityRef targetRemoved);
