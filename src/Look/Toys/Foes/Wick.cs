using System.Numerics;
using Gorvash.Engine.World;
using static Gorvash.Look.Emitters;

namespace Gorvash.Look;

/// <summary>A burning candle stub that runs with its arms wide, still in its saucer.</summary>
static class Wick
{
    const string Wax = "#FFE9A8", Deep = "#E8B45C", Brass = "#A8642A";

    public static readonly FoeToy Toy = new("Wick", Build, "#FF9A2E")
    {
        Number = 8, Height = 1.4f, Radius = 0.36f,
        Gait = new() { Stride = 1.5f, Step = 0.22f, Bounce = 0.2f, Squash = 0.2f, Roll = 10, Wobble = 16, ArmsUp = 40, ArmSwing = 8 },
        Air = [Wake(Motif.Flame, Palette.Fire, 7, 0.14f) with { Height = 1.3f }],
        End = foe =>
        [
            foe.Thrown(4), Stain(Palette.Cream.WithAlpha(0.6f), 0.5f, 2.5f),
            Puffs(Palette.Smoke, 4, 0.6f, 0.3f) with { Height = 1.2f, Rise = (3, 5) },
        ],
    };

    static void Build(ModelBuilder model)
    {
        model.WireLegs(0.11f, 0.26f, Brass, Brass, 0.035f, 0.1f);
        using var body = model.Body();
        var candle = Make.Lathe(12, new(0, 0.26f, Deep), new(0.21f, 0.26f, Deep), new(0.21f, 0.55f, Wax), new(0.22f, 0.88f, Wax, 0.3f),
            new(0.16f, 0.92f, "#FFFBE0", 0.6f), new(0, 0.87f, "#FFC24A", 1));
        model.Add(candle, Make.Turned(Brass, 14, 0, 0.2f, 0.26f, 0.21f, 0.38f, 0.32f, 0.33f, 0.32f, 0.24f, 0.27f, 0, 0.27f).Look(1, 0.7f));
        model.EmberEyes(candle, 0.095f, 0.68f, 0.072f, -10);
        foreach (int side in Sums.Sides)
        {
            var run = FoeParts.Around(0.21f, 0.88f, side * 95 + 25);
            model.Add(Make.Tube(5, 1, (run.X, run.Y, run.Z, 0.045f), (run.X, 0.7f + side * 0.06f, run.Z, 0.04f))
                .Paint("#FFFBE0").Look(0.5f));
            model.WireArm(side, new Vector2(0.19f, 0.55f), new Vector3(0.44f, 0.6f, 0.16f), Deep, 0.032f, 0.06f).Dispose();
        }

        using var flame = model.Crest(0.9f);
        model.Add(
            Make.Flame(0.2f, 0.68f, "#FF9A2E", "#F2452F", 1, 1, 10).Move(0, 0.92f, 0).Look(0.9f, 0),
            Make.Flame(0.1f, 0.36f, "#FFFBD0", "#FFE27A").Move(0, 0.96f, 0.14f).Look(0, 0));
        model.AddHalo(0, 1.15f, 0, 0.6f, "#FF8A2E", 0.35f);
    }
}
