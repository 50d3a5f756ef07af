namespace Gorvash.Sim;

/// <summary>Extra nav-mesh cost around an entity.</summary>
[FrameData(853)]
public partial struct NavMeshCostModifier : IComponent
{
    /// <summary>The added cost depends on the distance to the entity.</summary>
    public bool scaleWithDistance;
    public EntityRef self;
    /// <summary>Cost added to nav-mesh triangles near the entity.</summary>
    public FP additionalCost;
    /// <summary>Outer distance of the area that gets the cost.</summary>
    public FP maxDistance;
    /// <summary>Inner distance of the area that gets the cost.</summary>
    public FP minDistance;
}

/// <summary>Keeps a cost for each triangle of the nav mesh, which is higher where enemies stood a second ago at most.</summary>
public sealed class NavMeshCostModifierSystem : SystemBase, ISignalOnAllPlayerAssetDataReceived
{
    const int BaseCost = 1, SecondsBetweenUpdates = 1;

    public override void Initialize(Frame frame)
    {
        if (frame.NavMesh is not { } mesh) return;

        var costs = frame.Ensure(ref frame.Global.navMeshTrianglesCost);
        while (costs.Count < mesh.TriangleCount) costs.Add(BaseCost);
    }

    public void OnAllPlayerAssetDataReceived(Frame frame) => frame.Global.TimeWithoutUpdatingNavMesh = 0;

    public override void Tick(Frame frame)
    {
        if (GameHelper.ShouldBePaused(frame)) return;

        frame.Global.TimeWithoutUpdatingNavMesh += frame.DeltaTime;
        if (frame.Global.TimeWithoutUpdatingNavMesh > SecondsBetweenUpdates) UpdateNavMesh(frame);
    }

    static void UpdateNavMesh(Frame frame)
    {
        if (frame.NavMesh is not { } mesh) return;

        var costs = frame.Resolve(frame.Global.navMeshTrianglesCost).Span;
        costs.Fill(BaseCost);
        foreach (var enemy in frame.With<NavMeshCostModifier, Transform2D, Enemy>())
        {
            var triangle = mesh.FindTriangle(frame.Get<Transform2D>(enemy).Position, frame.NavMeshRegions);
            if (triangle >= 0) costs[triangle] += frame.Get<NavMeshCostModifier>(enemy).additionalCost;
        }

        frame.Global.TimeWithoutUpdatingNavMesh = 0;
    }
}

/// <summary>Marks the entity that manages nav-mesh cost modifiers.</summary>
[FrameData(857)]
public partial struct NavMeshModifierManager : ISingleton;
