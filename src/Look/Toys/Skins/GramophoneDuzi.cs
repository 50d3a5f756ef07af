/*
 * Derives a skin from Duzi's toy, with Build as the delegate that makes its parts. Build works
 * upward through one ModelBuilder: legs, cabinet, arms, then the head scope, which is nested in
 * the body scope because both stay open until Build returns. The cabinet and the skull are kept in
 * locals since slits and a face are applied to them later. Horn is called for the two sides inside
 * a crest scope of its own.
 */
using System.Numerics;
using Gorvash.Engine.World;

namespace Gorvash.Look;

/// <summary>Duzi as a gramophone: a lacquered cabinet with a record on top, and two brass horns.</summary>
static class GramophoneDuzi
{
    const string Wood = "#23866C", Deep = "#16504C", Brass = "#FFC548", Tarnish = "#C9821E", Wax = "#2C2748", Red = "#E83A4E";

    public static readonly HeroToy Toy = Duzi.Toy.InSkin("GRAMOPHONE", Build, number: 1, tone: 0xE88A8A);

    static void Build(ModelBuilder model)
    {
        model.Legs(Duzi.Rest, 0.18f, 0.40f, Deep, Wax, Tarnish, 0.11f, 1.08f);
        using var body = model.Body();
        var cabinet = Make.Box(0.70f, 0.56f, 0.52f, 0.08f, 3).Move(0, 0.64f, 0).Fade(Deep, Wood, 0.35f, 0.65f).Look(1, 0.7f);
        model.Add(cabinet, Make.Box(0.76f, 0.07f, 0.58f, 0.03f).Move(0, 0.40f, 0).Paint(Brass));
        for (int k = -2; k <= 2; k++)
        {
            // The tops of the slits form an arch: 0.74 in the middle, 0.722 beside it and 0.668 at
            // the ends, over a common foot at 0.49.
            float top = 0.74f - 0.018f * k * k;
            var slit = Make.Soft(1, -0.025f, 0.49f, 0.025f, 0.49f, 0.025f, top, -0.025f, top).Moved(k * 0.1f, 0);
            // The slit is drawn in the same coordinates as the moved cabinet, so moving the
            // cabinet means moving the slits too.
            model.Hole(cabinet, slit, 0.014f, "#FFE9A8", "#FFA02E");
        }
        model.BowTie(0.88f, 0.31f, Red);
        model.Arms(Duzi.Rest, 0.33f, 0.78f, Wood, "#FFF4DC", Brass, 0.10f, 0.15f);

        using var head = model.Head(Duzi.Rest, 1.31f);
        using (model.Crest(-0.3f, -0.42f))
            foreach (int side in Sums.Sides) Horn(model, side);
        var skull = Make.Box(0.88f, 0.66f, 0.70f, 0.08f, 3).Fade(Deep, Wood, -0.5f, 0).Look(1, 0.7f);
        // The layers overlap a little so that no gap shows. The record starts at 0.34, just under
        // the top of the upper trim, and the red label starts at 0.38 but ends 0.015 above the
        // record. The crank starts at x = 0.44, the side of the skull, and is on one side only.
        model.Add(
            skull,
            Make.Box(0.95f, 0.07f, 0.77f, 0.03f).Move(0, 0.31f, 0).Paint(Brass).Look(1, 0.8f),
            Make.Box(0.95f, 0.07f, 0.77f, 0.03f).Move(0, -0.32f, 0).Paint(Brass).Look(1, 0.8f),
            Make.Turned(Wax, 20, 0, 0.34f, 0.34f, 0.34f, 0.34f, 0.39f, 0, 0.39f).Look(1, 0.9f),
            Make.Turned(Red, 12, 0, 0.38f, 0.13f, 0.38f, 0.13f, 0.405f, 0, 0.405f).Look(0.5f),
            Make.Tube(6, 2, (0.44f, 0, 0, 0.03f), (0.58f, 0, 0, 0.03f), (0.59f, -0.17f, 0, 0.03f), (0.68f, -0.18f, 0, 0.03f)).Paint(Brass),
            Make.Ball(0.06f, 10, 6).Move(0.72f, -0.18f, 0).Paint(Red));
        Duzi.Face(model, skull, "#FFF0B8", "#FFB03A");
    }

    /// <summary>A horn that opens like a flower, to the front and a little outward.</summary>
    static void Horn(ModelBuilder model, int side)
    {
        // The pipe ends here and the bell starts here, so changing this point keeps them joined.
        // The halo below has its own numbers and does not follow.
        var throat = new Vector3(side * 0.36f, 0.62f, -0.30f);
        // The profile climbs to its widest, 0.36 at height 0.42, then doubles back down to the
        // axis at 0.30. That return is the inside of the bell.
        var bell = Make.Lathe(32,
            new(0, 0, Tarnish), new(0.08f, 0, Tarnish), new(0.13f, 0.2f, Brass), new(0.23f, 0.35f, Brass), new(0.36f, 0.42f, Brass),
            new(0.34f, 0.45f, "#FFE9A0"), new(0.20f, 0.39f, Tarnish), new(0.12f, 0.33f, "#FF6A1E", 1), new(0, 0.30f, "#FFF6C8", 1));
        // The bell is shaped at the origin, then fluted, aimed and moved, in that order, so its
        // narrow end lands on the throat. Multiplying the X values by side mirrors the horn.
        model.Add(
            Make.Tube(10, 4, (side * 0.24f, -0.2f, -0.38f, 0.06f), (side * 0.30f, 0.3f, -0.48f, 0.07f),
                (throat.X, throat.Y, throat.Z, 0.085f))
                .Paint(Tarnish).Look(1, 0.8f),
            bell.Fluted(8, 0.1f).Aim(new Vector3(side * 0.25f, 0.3f, 1)).Move(throat).Look(1, 0.8f));
        model.AddHalo(side * 0.46f, 0.74f, 0.14f, 0.32f, "#FF9A2E", 0.35f);
    }
}
