namespace Gorvash.Engine.World;

/// Something that shows in the world while it runs.
public abstract class Visual : Component
{
    /// The picture it belongs to, if not the window's.
    internal Studio? Studio { get; private set; }

    /// Adds what it looks like now. This runs for every picture, so it allocates nothing.
    public abstract void Draw(Sketch sketch);

    protected override void OnEnabled() => OnMoved();

    internal override void OnMoved() => Studio = Node.GetInParents<Studio>();

    /// How much larger than authored its node is, along x.
    protected float Size => Node.WorldMatrix.X.Length();
}

/// Shows a model at its node.
public sealed class ModelRenderer(Model model) : Visual
{
    public Model Model { get; set; } = model;
    public Material Material { get; init; } = new();
    public Posture Posture { get; } = new();

    public override void Draw(Sketch sketch) => sketch.Add(Model, Node.WorldMatrix, Material, Posture);
}

/// Shows a floor at the place that its plan gives; the node's pose is ignored.
public sealed class Ground(FloorPlan plan) : Visual
{
    internal FloorPlan Plan => plan;

    public override void Draw(Sketch sketch) => sketch.Floor = plan;

    protected override void OnCreated() => plan.Prepare();
}
