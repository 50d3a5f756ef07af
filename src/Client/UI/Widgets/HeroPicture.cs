/*
 * Recolours the optional Tone image; where none is assigned, Show does nothing.
 */
using Gorvash.Engine;
using Gorvash.Engine.UI;

namespace Gorvash.Client.UI;

public sealed class HeroPicture : Component
{
    [Assigned(Optional = true)] internal Image? Tone;

    public void Show(string? heroId, bool cheers = false) => Tone?.Colour = Theme.Tokens;
}
