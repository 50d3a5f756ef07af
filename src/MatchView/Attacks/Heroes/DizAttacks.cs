using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.World;
using Gorvash.Look;

namespace Gorvash.MatchView;

/// Diz's tail, which opens behind it during the wind-up and is gone when the feathers fly.
sealed class PeacockTail : Figure
{
    const int FeathersASide = 4;

    public override void Draw(Sketch sketch)
    {
        var open = Paper.Popped(Age, 0, 0.2f);
        var root = Node.Position + Vector3.UnitY * 1.1f;
        for (var step = FeathersASide; step >= 0; step--)
        foreach (var side in Sums.Sides)
        {
            var (sin, cos) = MathF.SinCos(side * step * 0.36f * open);
            var way = sketch.Lens.Right * sin + sketch.Lens.Up * cos;
            var at = root + way * 1.25f * open;
            sketch.Point(Motif.Feather, at, way, 0.75f * open, Palette.Gold, lift: -0.7f, longer: 1.15f);
            sketch.Point(Motif.FeatherEye, at, way, 0.75f * open, Palette.Teal, lift: -0.7f, longer: 1.15f);
        }
    }
}
