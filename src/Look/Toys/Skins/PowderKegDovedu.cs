/*
 * Derives a skin from Dovedu's toy, with Build as the delegate that makes it. Build borrows the
 * belly from Dovedu and makes a keg for the head, inside a head scope that is nested in the body
 * scope. Bombs come from Bomb.Add, one in the hand and two in the crest. Flag is called in that
 * same crest scope, so the flag moves with the bombs. Eye and grin are cut into the keg after it
 * has been added.
 */
using System.Numerics;
using Gorvash.Engine.World;

namespace Gorvash.Look;

/// <summary>Dovedu as a ship's barrel of bombs, with an eye patch and a flag.</summary>
static class PowderKegDovedu
{
    const string Wood = "#B87440", Deep = "#7A4428", Iron = "#4A4668", Red = "#E8344A", Sail = "#FFF4DC", Black = "#241F3E";

    public static readonly HeroToy Toy = Dovedu.Toy.InSkin("KEG", Build, number: 1, tone: 0x4FB4D8, taller: 0.3f);

    static void Build(ModelBuilder model)
    {
        model.Legs(Dovedu.Rest, 0.2f, 0.36f, Black, Iron, Black, 0.13f, 1.1f);
        using var body = model.Body();
        Dovedu.Belly(model, Sail, "#C9B8A0", belt: Black);
        model.Add(Make.Hoop(0.375f, 0.025f, 0.08f, Red, 20).Move(0, 0.73f, 0), Make.Hoop(0.33f, 0.025f, 0.08f, Red, 20).Move(0, 0.39f, 0));
        model.Arms(Dovedu.Rest, 0.34f, 0.74f, Sail, Deep, Red, 0.11f, 0.16f);
        using (model.InHand(Dovedu.Rest, 1)) Bomb.Add(model, new Vector3(0.02f, 0.27f, 0.06f), 0.17f);

        using var head = model.Head(Dovedu.Rest, 1.30f);
        // The profile passes over the rim at 0.42 and down to a floor at 0.33, which leaves a
        // shallow open top for the bombs. The 42 is three times the 14 flutes used below; keep it
        // a multiple so that the staves come out alike.
        var keg = Make.Lathe(42,
            new(0, -0.44f, Deep), new(0.45f, -0.44f, Deep), new(0.54f, -0.22f, Wood), new(0.57f, 0, Wood), new(0.55f, 0.2f, Wood),
            new(0.49f, 0.42f, Wood), new(0.43f, 0.42f, Deep), new(0.42f, 0.33f, "#FF5A1E", 1), new(0, 0.33f, "#FFE27A", 1));
        // The two leaves are turned first and then moved to the centre of the red ball, so they
        // fan out from it like the ends of a knot.
        model.Add(
            keg.Fluted(14, 0.05f).Look(1, 0.1f, 25),
            Make.Hoop(0.48f, 0.03f, 0.1f, Iron, 24).Move(0, -0.38f, 0).Look(1, 0.8f),
            Make.Hoop(0.52f, 0.04f, 0.17f, Red, 24).Move(0, 0.29f, 0),
            Make.Ball(0.085f, 10, 6).Move(-0.57f, 0.28f, 0).Paint(Red),
            Trimmings.Leaf(0.18f, 0.34f, Red, Red).Turn(0, 0, 70).Move(-0.57f, 0.28f, 0),
            Trimmings.Leaf(0.18f, 0.34f, Red, Red).Turn(0, 0, 135).Move(-0.57f, 0.28f, 0.03f),
            Make.Hoop(0.11f, 0.028f, 0.055f, "#FFC940", 14).Turn(90, -25).Move(0.63f, -0.1f, 0.05f).Look(1, 0.9f));
        // The bombs' centres lie at 0.48 and 0.46, just above the rim at 0.42, so their lower
        // parts sink into the keg.
        using (model.Crest(0.1f))
        {
            Bomb.Add(model, new Vector3(-0.2f, 0.48f, 0.14f), 0.17f);
            Bomb.Add(model, new Vector3(0.18f, 0.46f, 0.16f), 0.16f);
            Flag(model);
        }

        // Only the eye on the positive side is cut; the patch takes the place of the other.
        model.Hole(keg, Make.Soft(1, 0.08f, -0.05f, 0.32f, -0.05f, 0.36f, 0.16f, 0.18f, 0.11f), 0.036f, "#FFFBE0", "#FFE27A", "#FF8A2B");
        // The patch is moved to the front and then turned by -22, which swings it round the keg to
        // about x = -0.21 and z = 0.52. Turning it before the move would only spin it in place.
        model.Add(
            Make.Ball(0.16f, 0.135f, 0.04f, 14, 8).Move(0, 0.03f, 0.565f).Turn(0, -22).Paint(Black).Look(1, 0.5f),
            Make.Hoop(0.565f, 0.012f, 0.04f, Black, 24).Turn(0, 0, 20).Move(0, 0.13f, 0).Look(0));
        // The corners of the grin differ in height, -0.17 and -0.13, which makes it crooked.
        var grin = Make.Soft(1, -0.24f, -0.17f, 0.28f, -0.13f, 0.17f, -0.30f, -0.12f, -0.30f);
        model.Hole(keg, grin, 0.026f, "#FFF3B0", "#FFC24A", "#FF8A2B");
        model.AddHalo(0, 0.5f, 0, 0.6f, "#FF6A1E", 0.25f);
    }

    /// <summary>
    /// The scope puts the origin at the foot of the mast and leans it by 6, so the numbers here are
    /// heights along the mast. The cloth starts at x = 0, on the mast, and ends at 0.76, just below
    /// its top. The pale emblem is centred on z = 0 and so stands out on both faces of the cloth.
    /// </summary>
    static void Flag(ModelBuilder model)
    {
        using var mast = model.At(-0.08f, 0.3f, -0.18f, 0, 0, 6);
        model.Add(
            Make.Tube(6, 1, (0, 0, 0, 0.03f), (0, 0.78f, 0, 0.025f)).Paint(Deep),
            Make.Slab(Make.Soft(0, 0, 0.44f, 0.52f, 0.42f, 0.42f, 0.6f, 0.52f, 0.78f, 0, 0.76f), 0.05f, 0.015f).Paint(Black),
            Make.Ball(0.08f, 0.075f, 0.045f, 10, 6).Move(0.22f, 0.63f, 0).Paint(Sail, 0.4f).Look(0),
            Make.Box(0.09f, 0.08f, 0.08f, 0.02f).Move(0.22f, 0.55f, 0).Paint(Sail, 0.4f).Look(0));
    }
}
