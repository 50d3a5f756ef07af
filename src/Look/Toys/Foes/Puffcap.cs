using System.Numerics;
using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.Engine.World;
using static Gorvash.Look.Emitters;

namespace Gorvash.Look;

/// <summary>A toadstool under a heavy, drooping cap.</summary>
static class Puffcap
{
    const string Cap = "#584A6E", Deep = "#3E3454", Gills = "#2C2748", Spot = "#A8CC32", Stem = "#E4DCC0";

    static readonly Colour Poison = Colour.Rgb(0xA8CC32);

    public static readonly FoeToy Toy = new("Puffcap", Build, Spot)
    {
        Number = 9, Height = 1.2f, Radius = 0.56f,
        Gait = new() { Stride = 0.95f, Step = 0.12f, Bounce = 0.03f, Squash = 0.22f, Roll = 4, Lean = 0, Wobble = 12 },
        Strike = Strike.Puff,
        End = foe => [Puffs(foe.Colour, 8, 4, 0.45f) with { Height = 0.7f }, foe.Bits(Motif.Bubble, 8)],
        Blows =
        [
            new("PUFFCAP_CLOUD", Puffs(Poison.WithAlpha(0.6f), 4, 1.5f, 0.25f)) { Parts = Cloud, Sound = eGameplaySound.ToxicExplosion },
        ],
    };

    /// <summary>The poison cloud. It is transparent enough to see who stands in it.</summary>
    static Component[] Cloud() =>
    [
        new FloorMarker { Edge = Palette.Coral.WithAlpha(0.8f), EdgeWidth = 0.06f, Fill = Poison.WithAlpha(0.42f), InnerStrength = 0.6f },
        new Particles(
            Puffs(Poison, 7, 3, 0.24f),
            Rising(Motif.Puff, Poison.WithAlpha(0.55f), 5, 0.24f) with { Radius = (0.2f, 0.8f), Height = 0.1f, Rise = 0.2f, Lift = 0 },
            Rising(Motif.Bubble, Palette.Violet, 4, 0.1f) with { Radius = (0, 0.85f), Height = 0.1f, Rise = 0.5f }) { PlaysAtOnce = true },
    ];

    static void Build(ModelBuilder model)
    {
        model.WireLegs(0.15f, 0.2f, Stem, Gills, 0.06f, 0.13f);
        using var body = model.Body();
        var stem = Make.Ball(0.31f, 0.4f, 0.29f, 12, 8).Move(0, 0.48f, 0.06f).Fade("#B8A888", Stem, 0.15f, 0.5f);
        model.Add(stem, Make.Sticker(stem, Make.Oval(0.05f, 0.05f, 0, 8, 0, 0.31f), 0.7f, 0.012f, FoeParts.Ink));
        model.EmberEyes(stem, 0.125f, 0.5f, 0.08f, -20);

        using var head = model.Head(new Stance { HeadTilt = 30 }, 0.88f, -0.14f);
        using var smaller = model.At(0, 0, 0, size: 0.88f);
        model.Add(Make.Lathe(18, new(0, 0, Gills), new(0.5f, -0.06f, Gills), new(0.6f, -0.02f, Deep), new(0.55f, 0.14f, Cap),
            new(0.36f, 0.32f, Cap), new(0.14f, 0.42f, "#76668C"), new(0, 0.43f, "#76668C")).Look(1, 0.4f));
        model.Add(Make.Ball(0.11f, 0.06f, 0.11f, 7, 4).Move(0, 0.42f, 0).Paint(Spot, 0.4f).Look(0.5f));
        for (int k = 0; k < 6; k++)
        {
            var at = k % 2 == 0 ? FoeParts.Around(0.47f, 0.21f, k * 60) : FoeParts.Around(0.38f, 0.3f, k * 60);
            var outward = Vector3.Normalize(at + Vector3.UnitY * 0.2f);
            model.Add(Make.Ball(0.11f, 0.05f, 0.11f, 7, 4).Aim(outward).Move(at).Paint(Spot, 0.4f).Look(0.5f));
        }
    }
}
