using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.UI;

namespace Gorvash.Look;

/// <summary>Moves, scales or fades its node a little, back and forth. One cycle takes `seconds`.</summary>
public sealed class Swaying(float seconds) : Component
{
    public float Up { get; init; }

    public float Swell { get; init; }

    /// <summary>How much alpha the node loses at its faintest, from 0 to 1. The node needs a `CanvasGroup` for that.</summary>
    public float Dim { get; init; }

    /// <summary>How far the node is behind others, as a share of the cycle, so that neighbours don't sway in step.</summary>
    public float Phase { get; init; }

    protected override void OnUpdate()
    {
        var swing = (float)Math.Sin((Clock.RealTime / seconds - Phase) * Math.Tau);
        if (Up != 0) Node.LocalPosition = Vector3.UnitY * Up * swing;
        if (Swell != 0) Node.LocalScale = new Vector3(1 + Swell * swing);
        if (Dim != 0) Node.Require<CanvasGroup>().Alpha = 1 - Dim * (1 - swing) / 2;
    }
}
