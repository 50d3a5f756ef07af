namespace Gorvash.Engine.World;

/// <summary>How one copy of a model is shown. Copies that differ only in these are still drawn together.</summary>
public sealed class Material
{
    public Colour TintColor { get; set; } = Colour.White;

    /// <summary>How much of the tint covers the model's own colours, from 0 to 1. The tint's alpha multiplies it.</summary>
    public float TintAmount { get; set; }

    /// <summary>From 0 for invisible to 1 for solid.</summary>
    public float Opacity { get; set; } = 1;

    /// <summary>How clearly it shows through whatever stands in front of it, from 0 to 1.</summary>
    public float Through { get; set; }

    /// <summary>The width of its outline, in pixels of a picture 1080 high.</summary>
    public float Outline { get; set; } = 2.4f;

    /// <summary>The strength of the cool light along its upper edges.</summary>
    public float Rim { get; set; } = 1;

    /// <summary>If false, the model is grey, and its glowing parts are dark.</summary>
    public bool Lit { get; set; } = true;
}
