namespace Gorvash.Sim;

/// Cone detection of nearby entities, read by bots.
[FrameData(569)]
public partial struct AIDetection : IComponent
{
    /// Detection runs.
    public bool IsActive;
    /// Entities found by the last update, the detecting entity excluded.
    [AllocatedOnAdd] public FrameList<EntityRef> EntitiesDetected;
    /// The detection asset that performs the query.
    public AssetRef<DetectionData> DetectionData;
    /// The detecting entity.
    public EntityRef Source;
    /// Cone angle passed to the query.
    public FP Angle;
    /// Range passed to the query.
    public FP Distance;

    /// Lists what stands in a bot's way.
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
