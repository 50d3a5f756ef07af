using Gorvash.Engine;
using Gorvash.Engine.UI;

namespace Gorvash.Look;

public sealed class BarFilling : Component
{
    [Assigned] internal Image Paint = null!, Gloss = null!;

    /// From 0 to 1.
    public float Value
    {
        get => Paint.FillAmount;
        set => Paint.FillAmount = Gloss.FillAmount = value;
    }

    public Colour Colour { get => Paint.Colour; set => Paint.Colour = value; }

    /// Nothing of nothing, as the dead have, is an empty bar.
    public static float Share(float value, float max) => max > 0 ? Math.Clamp(value / max, 0, 1) : 0;
}
