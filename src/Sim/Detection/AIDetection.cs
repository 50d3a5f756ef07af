namespace Gorvash.Sim;

/// <summary>The entities that a bot has detected around its hero.</summary>
[FrameData(569)]
public partial struct AIDetection : IComponent
{
    /// <summary>Whether the detection is updated every tick.</summary>
    public bool IsActive;
    /// <summary>Entities found by the last update, the detecting entity excluded.</summary>
    [AllocatedOnAdd] public FrameList<EntityRef> EntitiesDetected;
    /// <summary>The detection asset that performs the query.</summary>
    public AssetRef<DetectionData> DetectionData;
    /// <summary>The detecting entity.</summary>
    public EntityRef Source;
    /// <summary>Cone angle passed to the query.</summary>
    public FP Angle;
    /// <summary>Range passed to the query.</summary>
    public FP Distance;

    /// <summary>Refreshes `EntitiesDetected` with the fighters and other obstacles in range.</summary>
    public void Update(Frame frame)
    {
        if (!frame.TryFind(DetectionData, out var data)) return;

        data.TryGetPathfindingObstaclesInsideRange(frame, Source, new() { Angle = Angle, Distance = Distance }, out var obstacles);
        var detected = frame.Ensure(ref EntitiesDetected);
        detected.Clear();
        foreach (var obstacle in obstacles)
            if (obstacle != Source)
                detected.Add(obstacle);
    }

    public readonly bool HasDetectedAnyTarget(Frame frame)
    {
        foreach (var entity in frame.Resolve(EntitiesDetected))
            if (frame.Has<Enemy>(entity) || frame.Has<Character>(entity))
                return true;
        return false;
    }
}
