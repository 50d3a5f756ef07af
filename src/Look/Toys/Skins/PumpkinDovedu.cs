/*
 * Derives a skin from Dovedu's toy, with Build as the delegate that makes it. Build takes the
 * belly from Dovedu and puts a small Gourd in the hand, then makes the pumpkin in a head scope
 * nested in the body scope. The flames belong to the head itself, while the lid above them has a
 * crest scope of its own. Eyes and teeth are cut into the pumpkin, so it is made first and kept in
 * a local.
 */
using System.Numerics;
using Gorvash.Engine.World;

namespace Gorvash.Look;

/// <summary>Dovedu as a carved pumpkin with green fire inside, and vines for handles.</summary>
static class PumpkinDovedu
{
    const string Rind = "#FF8A1E", Deep = "#C9501A", Vine = "#4FA83A", Moss = "#2C6A34", Cloak = "#5A3590", Night = "#35205E";
    const string Glow = "#B8FF4A", Pale = "#F4FFC8";

    public static readonly HeroToy Toy = Dovedu.Toy.InSkin("PUMPKIN", Build, number: 2, tone: 0x8C6BE8, taller: 0.15f);

    static void Build(ModelBuilder model)
    {
        model.Legs(Dovedu.Rest, 0.2f, 0.36f, Night, Vine, Moss, 0.13f, 1.1f);
        using var body = model.Body();
        Dovedu.Belly(model, Cloak, Night, belt: Rind);
        model.Around(7, _ => Trimmings.Leaf(0.26f, 0.32f, Moss, Vine).Turn(118).Move(0, 0.9f, 0.18f));
        model.Arms(Dovedu.Rest, 0.34f, 0.74f, Cloak, Vine, Rind, 0.11f, 0.16f);
        using (model.InHand(Dovedu.Rest, 1)) Gourd(model, new Vector3(0.02f, 0.27f, 0.06f));

        using var head = model.Head(Dovedu.Rest, 1.30f);
        // After the rim at 0.40 the profile drops to a floor at 0.32, which forms the hollow for
        // the flames. The 40 gives four steps to each of the ten flutes; keep it a multiple of
        // ten.
        var pumpkin = Make.Lathe(40,
            new(0, -0.42f, Deep), new(0.34f, -0.44f, Deep), new(0.56f, -0.28f, Rind), new(0.65f, -0.04f, Rind), new(0.62f, 0.18f, Rind),
            new(0.50f, 0.35f, Rind), new(0.38f, 0.40f, "#FFC060"), new(0.34f, 0.32f, "#5FC82E", 1), new(0, 0.32f, Pale, 1));
        model.Add(pumpkin.Fluted(10, 0.11f).Look(1, 0.45f, 22));
        // The handle curls back on itself and thins from 0.05 to 0.025. Only X is multiplied by
        // side, so the two are mirror images.
        foreach (int side in Sums.Sides)
            model.Add(Make.Tube(8, 4, (side * 0.45f, 0.30f, 0, 0.05f), (side * 0.70f, 0.36f, 0, 0.045f), (side * 0.82f, 0.18f, 0, 0.04f),
                (side * 0.72f, 0.08f, 0.04f, 0.035f), (side * 0.69f, 0.19f, 0.08f, 0.025f)).Paint(Vine));

        // The flames start between 0.30 and 0.32, at or just under the floor of the hollow, so no
        // gap shows below them.
        model.Add(
            Make.Flame(0.17f, 0.46f, Pale, "#6FD82E", 1, 1, 10).Move(-0.06f, 0.30f, 0.2f).Look(0.7f, 0),
            Make.Flame(0.11f, 0.32f, Glow, "#4FB82E", 1, 1, 10).Move(-0.22f, 0.32f, 0.08f).Look(0.7f, 0),
            Make.Flame(0.11f, 0.28f, Glow, "#4FB82E", 1, 1, 10).Move(0.22f, 0.32f, 0.08f).Look(0.7f, 0));
        // The lid floats at 0.58, above the rim at 0.40, so the fire shows between them. It has
        // the same flutes as the pumpkin, 10 and 0.11, and the scope does not turn it about Y, so
        // the ribs line up.
        using (model.Crest(0.1f))
        using (model.At(0.1f, 0.58f, -0.16f, 14, 0, -16))
            model.Add(
                Make.Ball(0.38f, 0.14f, 0.36f, 30, 6).Fluted(10, 0.11f).Paint(Rind),
                Make.Tube(8, 3, (0, 0.05f, 0, 0.085f), (0.01f, 0.22f, 0, 0.055f), (0.12f, 0.31f, 0, 0.05f)).Paint(Moss));

        model.Eyes(pumpkin, Make.Soft(0, 0.08f, -0.01f, 0.36f, 0.01f, 0.27f, 0.21f), 0.036f, "#FFFFFF", Pale, Glow);
        // Five teeth make the mouth, spaced 0.125 apart.
        foreach (int k in new[] { -2, -1, 0, 1, 2 })
        {
            // Each tooth is 0.17 wide, more than the spacing, so neighbours overlap. The square
            // term lifts the ends into a smile: the middle is at -0.22 and the outer two at
            // -0.148.
            var tooth = Make.Soft(0, -0.085f, 0, 0, -0.1f, 0.085f, 0, 0, 0.07f).Moved(k * 0.125f, -0.22f + 0.018f * k * k);
            model.Hole(pumpkin, tooth, 0.026f, Pale, Glow);
        }
        model.AddHalo(0, 0.5f, 0, 0.66f, "#9BE83A", 0.3f);
    }

    /// <summary>
    /// The parts are made round the origin and moved by the same vector, so the gourd can be placed
    /// anywhere. Fluted comes before Move so that the ribs run round the gourd's own axis.
    /// </summary>
    static void Gourd(ModelBuilder model, Vector3 at) => model.Add(
        Make.Ball(0.2f, 0.16f, 0.2f, 24, 8).Fluted(8, 0.14f).Move(at).Paint(Rind).Look(1, 0.45f, 22),
        Make.Tube(6, 2, (0, 0.13f, 0, 0.035f), (0.04f, 0.25f, 0, 0.022f)).Move(at).Paint(Moss),
        Make.Ball(0.04f, 8, 5).Move(at + new Vector3(0.05f, 0.29f, 0)).Paint(Pale, 1).Look(0.5f));
}
