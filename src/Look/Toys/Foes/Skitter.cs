using Gorvash.Engine.World;
using static Gorvash.Look.Emitters;

namespace Gorvash.Look;

/// <summary>An oil can on long, thin legs, with its spout to the front.</summary>
static class Skitter
{
    const string Tin = "#4F7A72", Deep = "#33504F", Brass = "#D8B878", Leg = "#2C2748";

    public static readonly FoeToy Toy = new("Skitter", Build, Tin)
    {
        Number = 4, Height = 1.2f, Radius = 0.36f,
        Gait = new() { Stride = 1.7f, Step = 0.42f, Bounce = 0.1f, Roll = 3, Lean = 18, Wobble = 6 }, Entrance = Entrance.Whirling,
        Air = [Wake(Motif.Puff, Palette.Dust, 9, 0.16f) with { Height = 0.1f }],
        End = foe => [foe.Thrown(8), Stain(Palette.Ink.WithAlpha(0.4f), 0.6f, 2.5f), foe.Bits(Motif.Drop, 6)],
    };

    static void Build(ModelBuilder model)
    {
        model.WireLegs(0.15f, 0.68f, Leg, Brass, 0.035f, 0.13f);
        using var body = model.Body();
        using var head = model.Head(new Stance { HeadTilt = 14 }, 0.84f);
        var can = Make.Lathe(14, new(0, -0.22f, Deep), new(0.3f, -0.22f, Deep), new(0.31f, -0.14f, Tin), new(0.25f, 0.12f, Tin),
            new(0.13f, 0.27f, "#86AA9C"), new(0, 0.29f, "#86AA9C")).Look(1, 0.6f);
        model.Add(
            can,
            Make.Hoop(0.305f, 0.025f, 0.06f, Brass, 14).Move(0, -0.2f, 0),
            Make.Ball(0.075f, 8, 5).Move(0, 0.32f, 0).Paint(Brass),
            Make.Tube(7, 2, (0, -0.1f, 0.22f, 0.085f), (0, -0.07f, 0.52f, 0.05f), (0, 0, 0.88f, 0.014f)).Paint(Brass).Look(1, 0.7f));
        model.EmberEyes(can, 0.125f, 0.07f, 0.075f, 24);

        using var tail = model.Crest(0, -0.25f);
        model.Add(Make.Tube(6, 3, (0, 0.12f, -0.22f, 0.04f), (0, 0.3f, -0.48f, 0.045f), (0, 0.1f, -0.66f, 0.045f),
            (0, -0.14f, -0.28f, 0.04f)).Paint(Deep));
    }
}
