using System.Numerics;
using Gorvash.Engine.World;
using static Gorvash.Look.Emitters;

namespace Gorvash.Look;

/// <summary>A money box in gold lustre. The souls that it has saved shine out of its slot.</summary>
static class Piggy
{
    const string Gold = "#FFC93C", Deep = "#E08E22", Snout = "#FF9E8A", Souls = "#7FE2FF";

    public static readonly FoeToy Toy = new("Piggy", Build, Gold)
    {
        Number = 11, Height = 1.05f, Radius = 0.55f,
        Gait = new() { Stride = 1.3f, Step = 0.16f, Bounce = 0.16f, Squash = 0.15f, Roll = 3, Twist = 9, Lean = 0, Wobble = 14 },
        Entrance = Entrance.FromAbove,
        Air =
        [
            Underfoot(Motif.Soft, Palette.Gold.WithAlpha(0.7f), 1.2f) with { Solid = 0.2f },
            Rising(Motif.Spark, Palette.Gold, 5, 0.2f),
        ],
        End = foe =>
        [
            Wave(Palette.Gold, 2.2f, 0.5f), Light(Palette.Gold, 3, 0.5f), Shards(6, 3),
            foe.Bits(Motif.Disc, 22) with { Rise = (5, 9), Life = 0.9f },
        ],
    };

    static void Build(ModelBuilder model)
    {
        foreach (int side in Sums.Sides)
        {
            // Diagonally opposite legs move together, as in a trot.
            using var pair = model.Joint(Joints.Foot(side), new Vector3(0, 0.2f, 0));
            foreach (int end in Sums.Sides)
            {
                float x = side * end * 0.23f, z = end * 0.25f;
                model.Add(Make.Tube(6, 1, (x, 0.3f, z, 0.1f), (x, 0.08f, z, 0.08f)).Paint(Deep));
            }
        }

        using var body = model.Body();
        var belly = Make.Ball(0.44f, 0.39f, 0.54f, 16, 10).Move(0, 0.55f, 0).Fade(Deep, Gold, 0.2f, 0.6f, 0.1f, 0.25f).Look(1, 0.9f);
        var snout = Make.Ball(0.17f, 0.13f, 0.11f, 10, 6, 2.8f).Move(0, 0.5f, 0.55f).Paint(Snout);
        model.Add(
            belly,
            snout,
            Make.Box(0.1f, 0.06f, 0.34f, 0.02f, 1).Move(0, 0.915f, -0.06f).Paint(FoeParts.Ink).Look(0),
            Make.Tube(5, 3, (0, 0.62f, -0.5f, 0.035f), (0.08f, 0.76f, -0.64f, 0.035f), (-0.06f, 0.8f, -0.6f, 0.035f),
                (0, 0.72f, -0.76f, 0.03f)).Paint(Snout));
        foreach (int side in Sums.Sides)
        {
            model.Add(
                Make.Sticker(snout, Make.Oval(0.028f, 0.045f, 0, 8, side * 0.06f, 0.51f), 0.6f, 0.012f, FoeParts.Ink),
                Make.Sticker(belly, Make.Oval(0.05f, 0.062f, 0, 8, side * 0.18f, 0.71f), 0.7f, 0.014f, FoeParts.Ink),
                Make.Flame(0.11f, 0.27f, Gold, Snout, 0, 0, 6).Turn(15, 0, side * -35).Move(side * 0.25f, 0.8f, 0.2f));
        }

        using var soul = model.Crest(0.9f);
        model.Add(Make.Flame(0.11f, 0.42f, "#F2FFFF", Souls).Move(0, 0.93f, -0.06f).Look(0.8f, 0));
        model.AddHalo(0, 1.08f, -0.06f, 0.55f, Souls, 0.45f);
    }
}
