/*
 * Builds the sunflower skin and publishes it through the static Toy field, which passes Build to
 * Diz.Toy.InSkin. The legs are added before the body scope opens, and the head scope is nested in
 * the body's. The crest scope encloses only the petals from PetalAt and closes before the skull is
 * made, so the face belongs to the head alone.
 */
using Gorvash.Engine.World;

namespace Gorvash.Look;

/// <summary>Diz as a sunflower in a flowerpot, with petals for feathers and leaves for a fan.</summary>
static class SunflowerDiz
{
    const string Petal = "#FFD92E", Amber = "#F5921E", Seed = "#7A4424", Clay = "#E0703C", Burnt = "#A8482A";
    const string Green = "#6FD04A", Moss = "#2F8F3E";

    public static readonly HeroToy Toy = Diz.Toy.InSkin("SUNFLOWER", Build, number: 1, tone: 0x5FB7E8);

    static void Build(ModelBuilder model)
    {
        model.Legs(Diz.Rest, 0.14f, 0.40f, Moss, Green, Moss, 0.08f);
        using var body = model.Body();
        // The parts overlap so that no seam opens: the rim starts at 0.64, below the pot's top at
        // 0.70, and the stem at 0.76, below the rim's top at 0.78.
        model.Add(
            Make.Turned(Clay, 18, 0, 0.32f, 0.24f, 0.32f, 0.33f, 0.70f, 0, 0.70f).Fade(Burnt, Clay, 0.3f, 0.6f).Look(1, 0.05f),
            Make.Turned(Clay, 18, 0, 0.64f, 0.38f, 0.64f, 0.39f, 0.78f, 0, 0.78f).Look(1, 0.05f),
            Make.Tube(10, 1, (0, 0.76f, 0, 0.17f), (0, 1, 0, 0.14f)).Paint(Moss));
        model.Arms(Diz.Rest, 0.20f, 0.84f, Moss, Green, Petal, 0.07f);
        Diz.Ruff(model, Green, Moss);
        // Five leaves spread from -50 to 50 degrees. Each step away from the middle one is set
        // back by 0.025, so neighbours don't lie in the same plane.
        using (model.InHand(Diz.Rest, 1))
        using (model.At(0, 0.04f, 0.10f, -6, 0, -22))
            for (int k = -2; k <= 2; k++)
                model.Add(Trimmings.Leaf(0.2f, 0.54f, Moss, Green).Turn(0, 0, k * 25).Move(0, 0, -0.025f * Math.Abs(k)));

        using var head = model.Head(Diz.Rest, 1.36f);
        using (model.Crest(0.2f, -0.2f))
            for (int k = -6; k <= 6; k++) model.Add(PetalAt(k));
        var skull = Diz.Skull(Seed).Look(1, 0.05f);
        model.Add(skull, Diz.Beak(Amber));
        // The seeds zigzag along an arch: y is 0.31, 0.259, 0.286 and 0.211 for k from 0 to 3. k &
        // 1 is 1 for negative odd numbers too, where k % 2 would give -1 and break the symmetry.
        for (int k = -3; k <= 3; k++)
            model.Mark(skull, Make.Oval(0.022f, 0.03f, 0, 8, k * 0.085f, 0.31f - 0.006f * k * k - (k & 1) * 0.045f), "#D9A05A");
        model.Eyes(skull, Make.Oval(0.11f, 0.135f, 0, 18, 0.195f, 0.02f), 0.036f, "#FFFDF0", "#FFF0A0", Petal);
        model.AddHalo(0, 0.2f, 0, 0.9f, "#FFD65A", 0.16f);
    }

    /// <summary>A petal. Every other one stands behind the rest and is darker. Those on top are the longest.</summary>
    static Shape PetalAt(int place)
    {
        // Compared with 0 and not 1, because the remainder of a negative odd place is -1.
        bool isBehind = place % 2 != 0;
        // Moving the petal up by 0.30 before turning it sets its root on a circle of that radius.
        // Place 6 is turned by 111 degrees and is 0.47 long, against 0.68 at the top.
        return Trimmings.Leaf(0.30f, 0.68f - 0.035f * Math.Abs(place), Amber, isBehind ? "#FFB02E" : Petal).Sway(p => p.Y * 0.03f)
            .Move(0, 0.30f, isBehind ? -0.07f : 0).Turn(0, 0, place * 18.5f).Turn(-18).Move(0, 0.06f, -0.08f);
    }
}
