using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.World;

namespace Gorvash.MatchView;

/// A shape cut from paper that points the way its node faces.
sealed class Cutout(Motif motif, float radius, Colour colour) : Visual
{
    /// How far its middle lies behind the node, so that its head is where the node is.
    public float Behind { get; init; }

    /// By what share it stretches and shrinks, as flames and drops do.
    public float Flutter { get; init; }

    /// A second piece that is stuck on the first, with its middle so far behind the node.
    public (Motif Motif, float Radius, Colour Colour, float Behind)? Inlay { get; init; }

    public override void Draw(Sketch sketch)
    {
        var stretch = 1 + Flutter * MathF.Sin(sketch.Time * 38);
        sketch.Point(motif, PlaceOf(Behind), Node.Forward, radius * Size / stretch, colour, longer: stretch * stretch);
        if (Inlay is { } inlay) sketch.Point(inlay.Motif, PlaceOf(inlay.Behind), Node.Forward, inlay.Radius * Size, inlay.Colour);

        Vector3 PlaceOf(float behind) => Node.Position - Node.Forward * (behind * Size);
    }
}
