/*
 * Builds the moon skin and publishes it through the static Toy field, which passes Build to
 * Vezevir.Toy.InSkin. Build works inside nested body, head and crest scopes that all last until it
 * returns, while the hand's scopes end with the planet. Beard opens no scope of its own, so it has
 * to be called while the head is the innermost one. The cap and its stars share the Loose and
 * Crook functions, which keeps them together when the cap is deformed.
 */
using System.Numerics;
using Gorvash.Engine.World;

namespace Gorvash.Look;

/// <summary>Vezevir as the full moon in a nightcap of stars, with a planet in its hand.</summary>
static class StargazerVezevir
{
    const string Night = "#3444A8", Deep = "#1E2260", Moon = "#FFF4C8", Crater = "#F0D488", Gold = "#FFD23C", Cloud = "#F0ECFF";

    public static readonly HeroToy Toy = Vezevir.Toy.InSkin("STARGAZER", Build, number: 2, tone: 0xD07CC8);

    static void Build(ModelBuilder model)
    {
        using var body = model.Body();
        model.Add(Vezevir.Robe(Night, Deep), Make.Hoop(0.385f, 0.025f, 0.07f, Gold, 24).Move(0, 0.52f, 0));
        // Even places are low and further out (0.26 up, 0.52 forward), odd ones higher and closer
        // in (0.34 and 0.485).
        model.Around(7, i => Trimmings.Star(5, 0.08f, Gold, 0.8f).Turn(-22).Move(0, 0.26f + i % 2 * 0.08f, 0.52f - i % 2 * 0.035f));
        model.Arms(Vezevir.Rest, 0.25f, 0.82f, Night, Cloud, Gold, 0.10f, 0.13f);
        using (model.InHand(Vezevir.Rest, 1))
        using (model.At(0.04f, 0.32f, 0.06f, 22, 0, -20))
            model.Add(
                Make.Ball(0.14f, 14, 9).Fade("#FF6AA8", "#FFC08A", -0.1f, 0.1f, 0.6f, 0.6f),
                Make.Hoop(0.23f, 0.035f, 0.025f, "#8FF0FF", 18).Look(0.7f));

        using var head = model.Head(Vezevir.Rest, 1.28f);
        var moon = Make.Ball(0.41f, 0.37f, 0.39f, 28, 18).Paint(Moon, 0.75f).Look(1, 0.1f);
        model.Add(moon);
        // The craters keep to the sides: the innermost edge is at 0.28 - 0.042 = 0.238, while the
        // eyes reach only 0.14 + 0.05 = 0.19. They glow as strongly as the moon, 0.75.
        foreach (var (x, y, size) in new[] { (-0.29f, -0.06f, 0.05f), (0.28f, -0.1f, 0.042f), (0.31f, 0.03f, 0.025f) })
            model.Mark(moon, Make.Oval(size, size, 0, 10, x, y), Crater, 0.75f);
        model.Eyes(moon, Make.Oval(0.05f, 0.075f, 0, 16, 0.14f, 0), 0.02f, "#8FB4FF", Night, Deep);
        Beard(model);
        model.AddHalo(0, 0, 0.3f, 0.7f, "#FFE9A0", 0.22f);

        using var crest = model.Crest(0.35f);
        static float Loose(Vector3 p) => Sums.Smooth(0.33f, 1.1f, p.Y);
        // The star at the tip is not deformed itself. Its position goes through Crook instead,
        // which puts it where the cap's tip ends up.
        model.Add(
            Make.Turned(Night, 24, 0, 0.1f, 0.44f, 0.1f, 0.39f, 0.34f, 0.3f, 0.58f, 0.21f, 0.82f, 0.11f, 1.02f, 0, 1.14f)
                .Fade(Deep, Night, 0, 0.5f).Bend(Loose).Each(Vezevir.Crook),
            Make.Hoop(0.58f, 0.17f, 0.05f, Gold, 28).Move(0, 0.12f, 0).Each(Vezevir.Crook).Bend(_ => 0).Look(1, 0.9f),
            Trimmings.Star(5, 0.17f, "#FFF6C8", 1).Move(Vezevir.Crook(new Vector3(0.08f, 1.12f, 0))));
        (int Turn, float Y, float Radius)[] stars =
            [(-24, 0.34f, 0.39f), (26, 0.5f, 0.34f), (-12, 0.72f, 0.26f), (150, 0.4f, 0.38f), (220, 0.6f, 0.3f)];
        // The order matters: tilt the star, push it out to the cap's surface, carry it around the
        // axis, and only then deform it as the cap is deformed. Each radius fits the cap's profile
        // at that height, such as 0.39 at 0.34.
        foreach (var (turn, y, radius) in stars)
            model.Add(Trimmings.Star(5, 0.085f, Gold, 0.9f).Turn(-18).Move(0, y, radius).Turn(0, turn).Bend(Loose).Each(Vezevir.Crook));
    }

    /// <summary>A beard of clouds.</summary>
    static void Beard(ModelBuilder model)
    {
        (float X, float Y, float Size)[] puffs =
            [(0.09f, -0.17f, 0.095f), (0.21f, -0.25f, 0.11f), (0.08f, -0.34f, 0.13f), (0.01f, -0.49f, 0.1f)];
        // Joined into one shape, so that a single Paint and Look cover all the puffs. Those
        // further out sit further back, as the face curves away: z is 0.3075 at x = 0.09 and
        // 0.2775 at x = 0.21.
        var beard = new Shape();
        foreach (var (x, y, size) in puffs)
            foreach (int side in Sums.Sides) beard.Join(Make.Ball(size, 10, 7).Move(side * x, y, 0.33f - x * 0.25f));
        model.Add(beard.Paint(Cloud, 0.25f).Look(1, 0));
    }
}
