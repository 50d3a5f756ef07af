using System.Numerics;

namespace Gorvash.Engine.World;

/// A wide breath of shade and a tight dark core; the higher its node, the fainter and the farther from the sun.
public sealed class Shadow(float radius, float strength = 1) : Visual
{
    static readonly Colour Ink = Colour.Rgb(0x1B1233);

    public override void Draw(Sketch sketch)
    {
        var at = Node.Position;
        float size = radius * Size, height = MathF.Max(0, at.Y);
        if (!sketch.Lens.Sees(at with { Y = 0 }, size * 2 + height)) return;

        var away = Sun.Fall * (0.4f * size + 0.12f * height);
        Spot(at + new Vector3(away.X, 0, away.Y), size * 1.7f, 0.58f / (1 + height * 0.35f));
        if (height < 0.4f) Spot(at, size * 1.2f, 0.55f * (1 - height / 0.4f));

        void Spot(Vector3 place, float reach, float dark) => sketch.Shadows.Add(
            Motif.Soft, place with { Y = 0 }, new Vector3(reach, 0, 0), new Vector3(0, 0, reach * 0.88f), Ink.WithAlpha(dark * strength));
    }
}
