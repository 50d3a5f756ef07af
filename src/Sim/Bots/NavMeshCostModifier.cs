namespace Gorvash.Sim;

/// <summary>How strongly bots avoid an entity.</summary>
[FrameData(853)]
public partial struct NavMeshCostModifier : IComponent
{
    /// <summary>Whether the entity affects bots less if it is farther away, depending on `minDistance` and `maxDistance`.</summary>
    public bool scaleWithDistance;
    public EntityRef self;
    /// <summary>How strongly bots avoid the entity. For an enemy, also the cost added to the nav-mesh triangle below it.</summary>
    public FP additionalCost;
    /// <summary>With `scaleWithDistance`, the square of the distance from which the entity has no effect.</summary>
    public FP maxDistance;
    /// <summary>With `scaleWithDistance`, the square of the distance up to which the entity has its full effect.</summary>
    public FP minDistance;
}

/// <summary>Updates the cost of each nav-mesh triangle once a second. Triangles on which enemies stand cost more.</summary>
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
