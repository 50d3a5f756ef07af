namespace Gorvash.Engine.UI;

/// <summary>Something seen in a node's rectangle. Several on one node are drawn in their order.</summary>
public abstract class Graphic : Component
{
    public Colour Colour { get; set; } = Colour.White;
    public UIMaterial Material { get; set; }

    /// <summary>How far it may draw beyond the rectangle.</summary>
    internal virtual float Reach => 0;

    internal abstract void Draw(DrawList list, Box area);
}

/// <summary>
/// How a picture's colours are treated, each from 0 to 1. Changing it costs no draw call.
/// `Grey` drains the colour, `Flash` turns it white, `Glow` adds it to what is behind instead of covering that.
/// </summary>
public readonly record struct UIMaterial(float Grey = 0, float Flash = 0, float Glow = 0);
