namespace Gorvash.Engine.UI;

/// Something seen in a node's rectangle. Several on one node are drawn in their order.
public abstract class Graphic : Component
{
    public Colour Colour { get; set; } = Colour.White;
    public UIMaterial Material { get; set; }

    /// How far it may draw beyond the rectangle.
    internal virtual float Reach => 0;

    internal abstract void Draw(DrawList list, Box area);
}
