namespace Gorvash.Engine.World;

/// <summary>Something that shows in the world while it runs.</summary>
public abstract class Visual : Component
{
    /// <summary>The picture it belongs to, if not the window's.</summary>
    internal Studio? Studio { get; private set; }

    /// <summary>Adds what it looks like now. This runs for every picture, so it allocates nothing.</summary>
    public abstract void Draw(Sketch sketch);

    protected override void OnEnabled() => OnMoved();

    internal override void OnMoved() => Studio = Node.GetInParents<Studio>();

    /// <summary>How much larger than authored its node is, along x.</summary>
    protected float Size => Node.WorldMatrix.X.Length();
}

/// <summary>Shows a model at its node.</summary>
public sealed class ModelRenderer(Model model) : Visual
{
    public Model Model { get; set; } = model;
    public Material Material { get; init; } = new();
    public Posture Posture { get; } = new();

    public override void Draw(Sketch sketch) => sketch.Add(Model, Node.WorldMatrix, Material, Posture);
}

/// <summary>Shows a floor at the place that its plan gives; the node's pose is ignored.</summary>
public sealed class Ground(FloorPlan plan) : Visual
{
    internal FloorPlan Plan => plan;

    public override void Draw(Sketch sketch) => sketch.Floor = plan;

    protected override void OnCreated() => plan.Prepare();
}
