using Gorvash.Engine;
using Gorvash.Engine.World;

namespace Gorvash.MatchView;

/// A shape cut from paper that points the way its node faces.
sealed class Cutout(Motif motif, float radius, Colour colour) : Visual
{
    /// Its length by its width.
    public float Longer { get; init; } = 1;

    /// How far its middle lies behind the node, so that its head is where the node is.
    public float Behind { get; init; }

    /// By what share it stretches and shrinks, as flames and drops do.
    public float Flutter { get; init; }

    /// How far it is drawn towards the camera. Negative puts it behind.
    public float Lift { get; init; }

    public override void Draw(Sketch sketch)
    {
        var stretch = 1 + Flutter * MathF.Sin(sketch.Time * 38);
        var at = Node.Position - Node.Forward * (Behind * Size);
        sketch.Point(motif, at, Node.Forward, radius * Size / stretch, colour, Lift, Longer * stretch * stretch);
    }
}
