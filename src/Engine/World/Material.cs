namespace Gorvash.Engine.World;

/// How one copy of a model is shown. Copies that differ only in these are still drawn together.
public sealed class Material
{
    public Colour TintColor { get; set; } = Colour.White;

    /// How much of the tint covers the model's own colours, from 0 to 1. The tint's alpha multiplies it.
    public float TintAmount { get; set; }

    /// Below 1 one sees through it.
    public float Opacity { get; set; } = 1;

    /// How clearly it shows through whatever stands in front of it, from 0 to 1.
    public float Through { get; set; }

    /// The width of its outline, in pixels of a picture 1080 high.
    public float Outline { get; set; } = 2.4f;

    /// The strength of the cool light along its upper edges.
    public float Rim { get; set; } = 1;

    /// Unlit it is grey, and whatever glowed is dark.
    public bool Lit { get; set; } = true;
}
