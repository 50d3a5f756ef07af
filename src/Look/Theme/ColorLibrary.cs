using Gorvash.Engine;

namespace Gorvash.Look;

/// <summary>Colours by key, for texts and scripts that name them.</summary>
public sealed class ColorLibrary : Dictionary<string, Colour>
{
    public Colour DefaultColor { get; init; } = Colour.White;

    public Colour GetAssociatedColor(string key) => this.GetValueOrDefault(key, DefaultColor);
}
