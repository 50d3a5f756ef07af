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
}
