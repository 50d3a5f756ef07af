using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.World;
using static Gorvash.Look.Emitters;

namespace Gorvash.Look;

/// <summary>A gumdrop of wax round a wick that went out.</summary>
static class Drip
{
    const string Wax = "#A9719C", Deep = "#7E5288", Pale = "#E0B0CC", Ink = "#1B1233";

    static readonly Colour Glow = Colour.Rgb(0xD98AC4);
    static readonly Model Body = new(Build);

    public static readonly FoeToy Toy = new("Drip", Build, Wax)
    {
        Number = 2, Height = 0.9f, Radius = 0.55f,
        Gait = new() { Stride = 2.3f, Bounce = 0.32f, Squash = 0.42f, Roll = 0 }, Entrance = Entrance.FromAbove,
        // No debris: the body stays visible as the `Charge` of the burst.
        End = _ => [],
        Blows =
        [
            new("DRIP_BURST",
                Stain(Glow.WithAlpha(0.55f), 0.85f, 1.5f), Wave(Glow, 1.1f), Puffs(Glow, 7, 3.6f, 0.3f),
                Scatter(Motif.Drop, Glow, 12, 2.4f),
                Star(Palette.Coral, 0.6f) with { Height = 0.3f }) { Charge = Body },
        ],
    };

    static void Build(ModelBuilder model)
    {
        using var back = model.At(0, 0, 0, -8);
        const float top = 0.63f;

        var body = Make.Turned(Wax, 24,
                0, -0.02f, 0.40f, -0.02f, 0.50f, 0.01f, 0.535f, 0.07f, 0.50f, 0.13f, 0.45f, 0.23f,
                0.41f, 0.36f, 0.34f, 0.49f, 0.23f, 0.59f, 0.10f, 0.64f, 0, 0.645f)
            .Each(Foot).Paint(Tone).Look(1, 0.2f);
        model.Add(
            body,
            Make.Tube(8, 3, (0, top, -0.04f, 0.036f), (0.01f, top + 0.12f, -0.06f, 0.034f), (0.07f, top + 0.23f, -0.08f, 0.028f)).Paint(Ink)
                .Look(0.6f),
            Make.Ball(0.042f, 8, 6).Move(0.08f, top + 0.25f, -0.085f).Paint("#FF8A5C", 1).Look(0),
            Make.Sticker(body, Make.Soft(1, -0.08f, 0.12f, 0.08f, 0.12f, 0.05f, 0.18f, -0.05f, 0.18f), 0.6f, 0.014f, Ink));
        model.EmberEyes(body, 0.15f, 0.30f, 0.094f);
        model.AddHalo(0.08f, top + 0.25f, -0.085f, 0.25f, "#FF8A5C", 0.5f);
    }

    /// <summary>Six folds of molten wax around its foot.</summary>
    static Vector3 Foot(Vector3 p)
    {
        float fold = 1 + 0.10f * MathF.Abs(MathF.Cos(MathF.Atan2(p.X, p.Z) * 3)) * (1 - Sums.Smooth(0.03f, 0.26f, p.Y));
        return p * new Vector3(fold, 1, fold);
    }

    static Vector4 Tone(Vector3 p)
    {
        Vector3 deep = Sums.Rgb(Deep), wax = Sums.Rgb(Wax), pale = Sums.Rgb(Pale);
        return new Vector4(Vector3.Lerp(Vector3.Lerp(deep, wax, Sums.Smooth(0, 0.22f, p.Y)), pale, Sums.Smooth(0.34f, 0.62f, p.Y)), 0);
    }
}
