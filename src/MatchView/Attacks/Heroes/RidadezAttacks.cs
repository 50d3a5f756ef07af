using Gorvash.Engine;
using Gorvash.Engine.World;
using Gorvash.Look;

namespace Gorvash.MatchView;

/// Ridadez's winter: rings of icicles that shoot out of the floor one after the other, stand a moment, and sink.
sealed class FrostBloom : Figure
{
    public const float Seconds = 1.2f;

    static readonly (float Distance, int Count, float Size)[] Rings = [(0.42f, 7, 0.4f), (0.68f, 12, 0.52f), (0.95f, 22, 0.72f)];

    public override void Draw(Sketch sketch)
    {
        var left = 1 - Sums.Smooth(Seconds - 0.4f, Seconds, Age);

        // From the back to the front, as paper has no depth of its own.
        foreach (var isFar in (ReadOnlySpan<bool>)[true, false])
        for (var i = 0; i < Rings.Length; i++)
        {
            var ring = isFar ? Rings.Length - 1 - i : i;
            DrawHalf(sketch, ring, isFar, Paper.Popped(Age, ring * 0.05f, 0.14f) * left);
        }
    }

    void DrawHalf(Sketch sketch, int ring, bool isFar, float grown)
    {
        var (distance, count, size) = Rings[ring];
        for (var i = 0; i < count; i++)
        {
            var outward = Paper.Way((i + ring * 0.37f) * MathF.Tau / count);
            if (outward.Z > 0 != isFar) continue;

            var radius = size * grown * (0.7f + 0.6f * Sums.Noise(i * 3.1f, ring));
            var way = sketch.Lens.Up + sketch.Lens.Right * (outward.X * 0.45f);
            var foot = Node.Position + outward * (distance * Size);
            sketch.Point(Motif.Icicle, foot + way * radius * 0.8f, way, radius, Palette.Frost, lift: 0.3f);
        }
    }
}
