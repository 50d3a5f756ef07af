using Gorvash.Engine.World;
using Gorvash.Look;

namespace Gorvash.MatchView;

/// The fire that Zodo rides. It lies on the floor, so that the rider stays in sight.
sealed class Comet : Figure
{
    public override void Draw(Sketch sketch)
    {
        var grown = Size * Paper.Popped(Age, 0, 0.14f);
        var flutter = 1 + 0.08f * MathF.Sin(Age * 45);
        sketch.Lay(Motif.Fireball, Node.Position - Node.Forward * grown * 1.2f, Node.Forward, grown * 1.9f / flutter, Palette.Fire,
            longer: 1.3f * flutter * flutter);
        sketch.AddLamp(Node.Position, 3, Palette.Fire);
    }
}
