/*
 * Derives a skin from Vozi's toy, with Build as the delegate that makes it. Build adds the legs,
 * lets Chest fill the body scope, then opens the head scope and puts spots, eyes and a mouth on
 * the face. The crest scope comes last because it stays open until Build returns, so whatever is
 * added after it joins the crest. Tentacle turns a list of points into an arm with suckers.
 */
using System.Numerics;
using Gorvash.Engine.World;

namespace Gorvash.Look;

/// <summary>Vozi as a kraken in a treasure chest. Its arms curl where Vozi's hood has points.</summary>
static class KrakenVozi
{
    const string Skin = "#FF6A6E", Deep = "#C03468", Pale = "#FFD8C0", Wood = "#8E4E2C", Dark = "#5A2E20", Gold = "#FFC940";

    public static readonly HeroToy Toy = Vozi.Toy.InSkin("KRAKEN", Build, number: 2, tone: 0x3FB0C0);

    static void Build(ModelBuilder model)
    {
        foreach (int side in Sums.Sides) Vozi.Leg(model, side, Skin, Deep, Pale);
        using var body = model.Body();
        Chest(model);
        model.Arms(Vozi.Rest, 0.32f, 0.78f, Deep, Skin, Gold, 0.075f, 0.13f);

        using var head = model.Head(Vozi.Rest, 1.50f);
        Vozi.Neck(model);
        var face = Make.Ball(0.43f, 0.46f, 0.40f, 28, 18, 2.1f).Move(0, 0.08f, 0).Fade(Deep, Skin, -0.55f, 0).Look(1, 0.9f);
        model.Add(face);
        foreach (var (x, y, size) in new[] { (-0.17f, 0.33f, 0.05f), (0.02f, 0.39f, 0.035f), (0.19f, 0.30f, 0.042f) })
            model.Mark(face, Make.Oval(size, size, 0, 10, x, y), Pale);
        model.Eyes(face, Make.Oval(0.10f, 0.12f, -6, 18, 0.17f, 0.03f), 0.034f, "#FFFFFF", "#FFE9A0", "#FFB43D");
        model.Hole(face, Make.Oval(0.055f, 0.05f, 0, 14, 0, -0.2f), 0.022f, "#FFFBE0", "#FFB43D");

        using var crest = model.Crest(0.3f);
        foreach (int side in Sums.Sides)
        {
            Tentacle(model, side, (0.26f, 0.22f), (0.50f, 0.52f), (0.78f, 0.58f), (0.90f, 0.34f), (0.76f, 0.24f));
            Tentacle(model, side, (0.26f, -0.16f), (0.48f, -0.22f), (0.66f, -0.12f), (0.66f, 0.04f));
        }
        // The top arm has no twin. Passing 1 as the side leaves its X values as written.
        Tentacle(model, 1, (0, 0.40f), (-0.08f, 0.64f), (0.06f, 0.82f), (0.26f, 0.78f), (0.24f, 0.66f));
    }

    /// <summary>
    /// The way runs from root to tip and needs two points or more, because the slice that drops
    /// both ends throws on a shorter one. With exactly two there are no suckers.
    /// </summary>
    static void Tentacle(ModelBuilder model, int side, params (float X, float Y)[] way)
    {
        // The radius falls by 0.028 per point to 0.035 at the tip, so a longer way also has a
        // thicker root: 0.147 for five points, 0.119 for four.
        var keys = way.Select((at, i) => (X: side * at.X, at.Y, Z: -0.08f, Radius: 0.035f + 0.028f * (way.Length - 1 - i))).ToArray();
        // Looseness depends on the distance from the origin of the head, not on the length along
        // the arm. The roots lie about 0.35 or less from it, or just over 0.4, below the 0.45
        // where it starts to rise.
        static float Loose(Vector3 p) => Sums.Smooth(0.45f, 0.9f, p.Length());

        model.Add(Make.Tube(10, 4, keys).Bend(Loose).Paint(Skin).Look(1, 0.9f));
        // A sucker is pushed forward by the arm's radius so that it sits on the surface. It is
        // moved before Bend, so it gets the same looseness as the arm beneath it.
        foreach (var (x, y, z, radius) in keys[1..^1])
            model.Add(Make.Ball(radius * 0.55f, radius * 0.55f, 0.03f, 8, 4).Move(x, y, z + radius).Bend(Loose).Paint(Pale).Look(0.3f));
    }

    static void Chest(ModelBuilder model)
    {
        // The lid is first raised by half its height of 0.56. Its lower edge then lies on the axis
        // of Turn, so it swings open like a hinge before the last Move sets it at the back of the
        // chest.
        model.Add(
            Make.Box(0.70f, 0.44f, 0.56f, 0.05f, 3).Move(0, 0.69f, 0).Fade(Dark, Wood, 0.46f, 0.7f).Look(1, 0.1f),
            Make.Box(0.76f, 0.08f, 0.62f, 0.03f).Move(0, 0.89f, 0).Paint(Gold).Look(1, 0.9f),
            Make.Box(0.72f, 0.56f, 0.2f, 0.1f, 3).Move(0, 0.28f, 0).Turn(-28).Move(0, 0.91f, -0.36f).Paint(Wood),
            Make.Box(0.16f, 0.19f, 0.06f, 0.03f).Move(0, 0.76f, 0.30f).Paint(Gold).Look(1, 0.9f),
            Make.Ball(0.03f, 0.045f, 0.02f, 8, 4).Move(0, 0.75f, 0.33f).Paint(Dark).Look(0));
        foreach (int side in Sums.Sides)
            model.Add(Make.Box(0.09f, 0.46f, 0.60f, 0.03f).Move(side * 0.25f, 0.68f, 0).Paint(Gold).Look(0.8f, 0.9f));
        // The tilt repeats over three values, 20, 34 and 48, so that neighbouring coins mostly lie
        // differently.
        model.Around(7, i => Make.Ball(0.08f, 0.025f, 0.08f, 10, 4).Turn(20 + i % 3 * 14).Move(0, 0.96f, 0.23f).Paint("#FFE27A", 0.6f));
        model.AddHalo(0, 0.98f, 0.1f, 0.45f, "#FFC04A", 0.25f);
    }
}
