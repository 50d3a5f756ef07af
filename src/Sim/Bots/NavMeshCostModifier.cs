namespace Gorvash.Sim;

/// Extra nav-mesh cost around an entity.
[FrameData(853)]
public partial struct NavMeshCostModifier : IComponent
{
    /// The added cost depends on the distance to the entity.
    public bool scaleWithDistance;
    public EntityRef self;
    /// Cost added to nav-mesh triangles near the entity.
    public FP additionalCost;
    /// Outer distance of the area that gets the cost.
    public FP maxDistance;
    /// Inner distance of the area that gets the cost.
    public FP minDistance;
}
