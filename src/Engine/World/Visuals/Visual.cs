namespace Gorvash.Engine.World;

/// <summary>Something that shows in the world while it runs.</summary>
public abstract class Visual : Component
{
    /// <summary>The studio whose picture shows this, or null for the window.</summary>
    internal Studio? Studio { get; private set; }

    /// <summary>Adds the current look to the sketch. Called for every picture, so it must not allocate memory.</summary>
    public abstract void Draw(Sketch sketch);

    protected override void OnEnabled() => OnMoved();

    internal override void OnMoved() => Studio = Node.GetInParents<Studio>();

    /// <summary>The node's scale in the world, along x.</summary>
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
