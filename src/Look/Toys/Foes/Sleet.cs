using System.Numerics;
using Gorvash.Engine.World;
using static Gorvash.Look.Emitters;

namespace Gorvash.Look;

/// <summary>A floating icicle, circled by its splinters.</summary>
static class Sleet
{
    const string Ice = "#8CB8D0", Deep = "#50749E", Frost = "#F0FCFF";

    public static readonly FoeToy Toy = new("Sleet", Build, Ice)
    {
        Number = 7, Height = 1.5f, Radius = 0.32f,
        Gait = new() { Stride = 3, Step = 0, Bounce = 0, Roll = 9, Lean = 10, Wobble = 5, Hover = 0.22f },
        Entrance = Entrance.Whirling,
        Strike = Strike.Puff,
        // The ring shows how far the foe's cold reaches.
        Air =
        [
            Underfoot(Motif.Disc, Palette.Ice.WithAlpha(0.2f), 1.55f),
            Underfoot(Motif.Ring, Palette.Ice.WithAlpha(0.75f), 1.6f),
            Rising(Motif.Flake, Palette.Ice, 4, 0.16f) with { Radius = (0.5f, 1.4f), Height = 1, Rise = -1 },
        ],
        End = foe =>
            [Stain(Palette.Ice.WithAlpha(0.6f), 0.9f, 2.5f), foe.Bits(Motif.Flake, 12), Sparks(Palette.Ice, 8, 7) with { Height = 1 }],
    };

    static void Build(ModelBuilder model)
    {
        using (model.Joint(Joints.Held, Vector3.Zero))
        {
            for (int k = 0; k < 3; k++)
                model.Add(Crystal(0.08f, 0.2f).Move(FoeParts.Around(0.62f, 0.5f, k * 120)));
        }

        using var body = model.Body();
        using var head = model.Head(new Stance { HeadTilt = 12 }, 0.75f);
        var icicle = Make.Lathe(6, new(0, -0.75f, Deep), new(0.2f, -0.3f, Deep, 0.2f), new(0.38f, 0.02f, Ice, 0.2f),
            new(0.33f, 0.26f, Ice, 0.2f), new(0, 0.36f, Frost)).Turn(0, 30).Look(1, 0.9f, 25);
        model.Add(icicle, Crystal(0.12f, 0.3f).Move(0, 0.48f, -0.02f));
        foreach (int side in Sums.Sides) model.Add(Crystal(0.09f, 0.22f).Turn(0, 0, side * -28).Move(side * 0.25f, 0.4f, -0.02f));
        model.EmberEyes(icicle, 0.125f, 0.1f, 0.08f, 26);
    }

    static Shape Crystal(float radius, float length) =>
        Make.Lathe(4, new(0, -length, Ice), new(radius, 0, Frost, 0.4f), new(0, length, Frost, 0.6f)).Look(0.8f, 0.9f, 20);
}
