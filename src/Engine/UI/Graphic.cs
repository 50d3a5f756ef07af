namespace Gorvash.Engine.UI;

/// <summary>Something that is drawn in its node's rectangle. Several on one node are drawn in the order in which they were added.</summary>
public abstract class Graphic : Component
{
    public Colour Colour { get; set; } = Colour.White;
    public UIMaterial Material { get; set; }

    /// <summary>How far the graphic may draw beyond its rectangle, in units.</summary>
    internal virtual float Reach => 0;

    internal abstract void Draw(DrawList list, Box area);
}

/// <summary>
/// Colour effects of a graphic, each from 0 to 1. Changing them costs no draw call.
/// `Grey` removes the colour, `Flash` turns the graphic white, `Glow` adds it to what is behind instead of covering that.
/// </summary>
public readonly record struct UIMaterial(float Grey = 0, float Flash = 0, float Glow = 0);
