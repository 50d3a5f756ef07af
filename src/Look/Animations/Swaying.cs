using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.UI;

namespace Gorvash.Look;

/// <summary>Keeps its node moving a little, to and fro once in so many seconds: a bob, a breath, a glow.</summary>
public sealed class Swaying(float seconds) : Component
{
    public float Up { get; init; }

    public float Swell { get; init; }

    /// <summary>How much of its alpha it loses at the faintest. The node needs a `CanvasGroup` for that.</summary>
    public float Dim { get; init; }

    /// <summary>The share of a round by which it is behind others.</summary>
    public float Phase { get; init; }

    protected override void OnUpdate()
    {
        var swing = (float)Math.Sin((Clock.RealTime / seconds - Phase) * Math.Tau);
        if (Up != 0) Node.LocalPosition = Vector3.UnitY * Up * swing;
        if (Swell != 0) Node.LocalScale = new Vector3(1 + Swell * swing);
        if (Dim != 0) Node.Require<CanvasGroup>().Alpha = 1 - Dim * (1 - swing) / 2;
    }
}
