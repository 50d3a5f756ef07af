namespace Gorvash.Engine.World;

/// Shows a model at its node.
public sealed class ModelRenderer(Model model) : Visual
{
    public Model Model { get; set; } = model;
    public Material Material { get; init; } = new();
    public Posture Posture { get; } = new();

    public override void Draw(Sketch sketch) => sketch.Add(Model, Node.WorldMatrix, Material, Posture);
}
