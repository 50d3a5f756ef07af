/*
 * Derives a skin from Duzi's toy by passing Build to InSkin as a delegate. Build fills the
 * ModelBuilder it is given: legs first, then the body scope, and the head scope inside it. Both
 * scopes are using declarations, so they stay open to the end of Build and the head closes before
 * the body. CandyCane runs twice, within a crest scope that closes before the skull is made, so
 * the pipes belong to the crest and the skull does not.
 */
using System.Numerics;
using Gorvash.Engine.World;

namespace Gorvash.Look;

/// <summary>Duzi made of gingerbread, with icing on top and candy canes for pipes.</summary>
static class GingerbreadDuzi
{
    const string Dough = "#CF8442", Crust = "#96522A", Icing = "#FFF8F0", Red = "#F0344E", Green = "#3FCF7A";

    public static readonly HeroToy Toy = Duzi.Toy.InSkin("GINGERBREAD", Build, number: 2, tone: 0x7CC4F0);

    static void Build(ModelBuilder model)
    {
        model.Legs(Duzi.Rest, 0.18f, 0.40f, Dough, Dough, Icing, 0.13f, 1.08f);
        using var body = model.Body();
        model.Add(
            Make.Box(0.70f, 0.58f, 0.52f, 0.2f, 4).Move(0, 0.64f, 0).Fade(Crust, Dough, 0.35f, 0.65f).Look(1, 0),
            Make.Hoop(0.30f, 0.07f, 0.13f, Green, 16).Move(0, 0.92f, 0),
            Make.Ball(0.07f, 10, 7).Move(0, 0.72f, 0.27f).Paint(Red).Look(0.8f, 0.9f),
            Make.Ball(0.07f, 10, 7).Move(0, 0.53f, 0.26f).Paint(Green).Look(0.8f, 0.9f));
        model.Arms(Duzi.Rest, 0.33f, 0.78f, Dough, Red, Icing, 0.11f, 0.15f);

        using var head = model.Head(Duzi.Rest, 1.31f);
        using (model.Crest(-0.3f, -0.42f))
            foreach (int side in Sums.Sides) CandyCane(model, side * 0.36f);
        var skull = Make.Box(0.88f, 0.70f, 0.70f, 0.19f, 5).Fade(Crust, Dough, -0.55f, -0.1f).Look(1, 0);
        var icing = Make.Box(0.94f, 0.17f, 0.76f, 0.085f, 3).Move(0, 0.33f, 0);
        // Join is called for its effect on icing, as its result is dropped. The drips curve back
        // with the corners: z is 0.345 at x = 0 but about 0.309 at x = 0.38. The inner loop
        // repeats them at the back.
        foreach (var (x, drip) in new[] { (-0.38f, 0.17f), (-0.2f, 0.06f), (0, 0.13f), (0.2f, 0.06f), (0.38f, 0.21f) })
            foreach (int side in Sums.Sides)
                icing.Join(Make.Ball(0.062f, drip, 0.05f, 8, 6).Move(x, 0.29f, side * (0.345f - x * x * 0.25f)));
        // Icing is painted after the joins, so one Paint and one Look cover the slab and its
        // drips.
        model.Add(skull, icing.Paint(Icing).Look(0.8f, 0.5f));
        foreach (var (x, z, colour) in new[] { (-0.2f, 0.2f, Green), (0, 0.1f, Red), (0.2f, 0.2f, "#FFD23C") })
            model.Add(Make.Ball(0.08f, 0.1f, 0.08f, 10, 6).Move(x, 0.44f, z).Paint(colour).Look(0.8f, 0.9f));
        foreach (int side in Sums.Sides) model.Mark(skull, Make.Oval(0.06f, 0.042f, 0, 12, side * 0.28f, -0.2f), "#FF7F8E");
        Duzi.Face(model, skull, "#FFF6DC", "#FFC878");
    }

    static void CandyCane(ModelBuilder model, float x)
    {
        (float Y, float Z)[] way = [(-0.45f, -0.44f), (0.1f, -0.46f), (0.36f, -0.46f), (0.6f, -0.42f), (0.77f, -0.26f), (0.8f, -0.02f)];
        // The path holds only Y and Z, so the cane lies flat in the plane of the given x.
        model.Add(Make.Tube(12, 3, [.. way.Select(at => (x, at.Y, at.Z, 0.125f))]).Paint(Icing).Look(1, 0.8f));
        // The end points are left out because a stripe needs a neighbour on both sides; six points
        // give four stripes.
        for (int i = 1; i < way.Length - 1; i++)
        {
            // The direction runs from the previous point to the next. At i = 1 that is 0.81 in Y
            // and -0.02 in Z. The fixed 0.12 in X tips the ring off the path, which makes the
            // stripe slant.
            var along = new Vector3(0.12f, way[i + 1].Y - way[i - 1].Y, way[i + 1].Z - way[i - 1].Z);
            model.Add(Make.Hoop(0.122f, 0.02f, 0.12f, Red, 12).Aim(along).Move(x, way[i].Y, way[i].Z).Look(0.4f, 0.8f));
        }

        // The opening of the pipe is a peppermint.
        using var mint = model.At(x, 0.8f, 0.08f, -8);
        model.Add(
            Make.Ball(0.25f, 0.25f, 0.08f, 18, 10).Paint(Icing).Look(1, 0.8f),
            Make.Ball(0.09f, 0.09f, 0.05f, 12, 6).Move(0, 0, 0.07f).Paint("#FFE9A0", 1).Look(0.6f));
        // The petal is moved out by 0.16 before the last Turn, so that Turn swings it round the
        // centre of the mint. Six steps of 60 close the circle.
        for (int k = 0; k < 6; k++)
            model.Add(Make.Ball(0.055f, 0.085f, 0.045f, 8, 6).Turn(-18, 0, 20).Move(0, 0.16f, 0.03f).Turn(0, 0, k * 60).Paint(Red).Look(0));
        // The mint scope is still open, so the halo is placed relative to the mint.
        model.AddHalo(0, 0, 0.15f, 0.3f, "#FF9A2E", 0.3f);
    }
}
