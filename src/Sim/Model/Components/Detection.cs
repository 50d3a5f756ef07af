namespace Gorvash.Sim;

/// An entity's target detection for auto-attacks.
[FrameData(739)]
public partial struct Detection : IComponent
{
    public AssetRef<DetectionData> DetectionData;
    /// The detecting entity.
    public EntityRef Source;
    /// Current detected target.
    public EntityRef Target;
    public FP Angle;
    public FP Distance;
}
