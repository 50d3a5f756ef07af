/*
 * Builds the scarecrow skin and publishes it through the static Toy field, which hands Build to
 * Vezevir.Toy.InSkin. Build opens the body, head and crest scopes in turn, and as using
 * declarations they stay open together and close in reverse order when the method ends. A part
 * belongs to the scopes open when it is added, so the order of the lines matters. Stalk and Bird
 * shape pieces around their own origin for Build to place.
 */
using Gorvash.Engine.World;

namespace Gorvash.Look;

/// <summary>Vezevir as a scarecrow: a sack under a straw hat, with a crow on the brim.</summary>
static class ScarecrowVezevir
{
    const string Straw = "#F5C858", Hay = "#C98E2E", Sack = "#E0B88A", Denim = "#4A7CB8", Deep = "#2E4C84";
    const string Red = "#E0443E", Crow = "#2C2748";

    public static readonly HeroToy Toy = Vezevir.Toy.InSkin("SCARECROW", Build, number: 1, tone: 0x7FB8E8);

    static void Build(ModelBuilder model)
    {
        using var body = model.Body();
        var smock = Vezevir.Robe(Denim, Deep).Look(1, 0);
        model.Add(
            smock,
            Make.Hoop(0.385f, 0.03f, 0.06f, Hay, 24).Move(0, 0.52f, 0),
            Make.Box(0.17f, 0.16f, 0.05f, 0.015f).Turn(-22, 0, 12).Move(0, 0.33f, 0.48f).Turn(0, 24).Paint(Red).Look(0.6f, 0));
        // Lengths alternate between 0.26 and 0.32. Twelve is even, so the alternation also holds
        // where the ring closes.
        model.Around(12, i => Stalk(0.26f + i % 2 * 0.06f).Turn(116).Move(0, 0.96f, 0.16f));
        model.Arms(Vezevir.Rest, 0.25f, 0.82f, Red, Sack, Straw, 0.10f, 0.13f);
        using (model.InHand(Vezevir.Rest, 1))
            model.Add(
                Make.Ball(0.085f, 0.2f, 0.085f, 10, 8).Move(0.02f, 0.3f, 0.04f).Paint("#FFE24A", 0.7f),
                Trimmings.Leaf(0.12f, 0.3f, "#2F8F3E", "#7FD84E").Turn(0, 0, 24).Move(0, 0.08f, 0.1f),
                Trimmings.Leaf(0.12f, 0.3f, "#2F8F3E", "#7FD84E").Turn(0, 0, -28).Move(0.04f, 0.08f, 0.1f));

        using var head = model.Head(Vezevir.Rest, 1.28f);
        // Kept in a variable because the eyes, mouth and stitches are laid on this very shape.
        var sack = Make.Ball(0.41f, 0.36f, 0.38f, 28, 18, 2.3f).Paint(Sack).Look(1, 0);
        model.Add(sack, Make.Turned("#FF7A2E", 8, 0.055f, 0, 0, 0.2f).Turn(92).Move(0, -0.08f, 0.36f));
        model.Eyes(sack, Make.Oval(0.075f, 0.085f, 0, 16, 0.16f, 0), 0.034f, "#FFFFFF", "#E4FF9A", "#9BE83A");
        model.Mark(sack, Make.Soft(0, -0.2f, -0.17f, 0, -0.235f, 0.2f, -0.17f, 0, -0.205f), Crow);
        // The k * k term lifts the outer stitches along the curve of the mouth: y is -0.218 in the
        // middle, -0.209 beside it and -0.182 at the ends.
        for (int k = -2; k <= 2; k++) model.Mark(sack, Make.Oval(0.009f, 0.04f, k * 10, 8, k * 0.07f, -0.218f + 0.009f * k * k), Crow);
        foreach (int side in Sums.Sides)
            for (int k = 0; k < 3; k++) model.Add(Stalk(0.3f).Turn(0, 0, side * -(112 + k * 22)).Move(side * 0.34f, 0.1f, 0.04f));

        using var crest = model.Crest(0.35f);
        // The 36 sides give each of the 18 furrows two, enough for one ridge and one groove. Hat
        // and band both pass through Crook, so the band stays on the hat.
        model.Add(
            Make.Turned(Straw, 36, 0.36f, 0.08f, 0.80f, 0, 0.82f, 0.04f, 0.44f, 0.18f, 0.34f, 0.46f,
                0.2f, 0.8f, 0, 1.08f, 0, 0.4f, 0.36f, 0.08f)
                .Fluted(18, 0.07f).Fade(Hay, Straw, -0.1f, 0.3f).Bend(p => Sums.Smooth(0.33f, 1.1f, p.Y))
                .Each(Vezevir.Crook).Look(1, 0, 25),
            Make.Hoop(0.42f, 0.035f, 0.13f, Red, 24).Move(0, 0.25f, 0).Each(Vezevir.Crook).Bend(_ => 0));
        using (model.At(-0.58f, 0.33f, 0.1f, 0, -25)) Bird(model);
    }

    /// <summary>
    /// Only the heights follow the length, so a longer stalk is no thicker. Its root is at the
    /// origin, so turning it before moving it swings it about the root.
    /// </summary>
    static Shape Stalk(float length) => Make.Turned(Straw, 5, 0.055f, 0, 0.04f, length * 0.6f, 0, length).Look(0.7f, 0);

    static void Bird(ModelBuilder model)
    {
        model.Add(
            Make.Ball(0.125f, 0.13f, 0.16f, 10, 7).Paint(Crow).Look(1, 0.6f),
            Make.Ball(0.105f, 10, 7).Move(0, 0.16f, 0.06f).Paint(Crow).Look(1, 0.6f),
            Make.Turned("#FFB92E", 6, 0.045f, 0, 0, 0.14f).Turn(96).Move(0, 0.14f, 0.14f),
            Trimmings.Leaf(0.14f, 0.24f, Crow, Crow).Turn(-60).Move(0, 0.02f, -0.1f));
        // Each eye's centre lies about 0.101 from that of the head, whose radius is 0.105, so
        // roughly half of the eye stands out.
        foreach (int side in Sums.Sides) model.Add(Make.Ball(0.026f, 6, 4).Move(side * 0.055f, 0.2f, 0.135f).Paint("#FFFFFF", 1).Look(0));
    }
}
