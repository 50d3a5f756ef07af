/*
 * Builds the storm cloud skin and publishes it through the static Toy field, which passes Build to
 * Ridadez.Toy.InSkin. The legs come before the body scope, and the head scope is nested in the
 * body's until Build returns. The crest scope holds just the horns and the three upper bolts, and
 * closes before the face is added. Bolt makes each flash at unit height and scales it as a whole,
 * so a shorter one is also narrower and thinner.
 */
using Gorvash.Engine.World;

namespace Gorvash.Look;

/// <summary>Ridadez as a storm cloud in rubber boots, with golden horns and flashes of lightning.</summary>
static class ThunderRidadez
{
    const string Cloud = "#7470A8", Dark = "#3A3668", Gold = "#FFC22E", Bright = "#FFF0A0", Rain = "#5FD0FF";

    public static readonly HeroToy Toy = Ridadez.Toy.InSkin("THUNDER", Build, number: 2, tone: 0x6FB0E0, taller: 0.3f);

    static void Build(ModelBuilder model)
    {
        model.Legs(Ridadez.Rest, 0.16f, 0.38f, Dark, Gold, "#C9821E", 0.11f, 1.08f);
        using var body = model.Body();
        model.Add(Make.Ball(0.33f, 0.34f, 0.29f, 16, 10).Move(0, 0.64f, 0).Paint(Dark));
        Ridadez.Fleece(model, Cloud, Dark, 0.56f, 0.29f, 0.25f, 0.19f, 8, 22);
        Ridadez.Fleece(model, Cloud, Dark, 0.80f, 0.21f, 0.18f, 0.16f, 7, 25);
        // The tip is at 0.42 and the wide end at 0.42 + 0.46 = 0.88.
        model.Add(Bolt(0.46f).Move(0, 0.42f, 0.45f));
        // Starting at 36 degrees puts the drops at 36, 108, 180, 252 and 324, which leaves the
        // front free for the bolt.
        model.Around(5, i => Make.Flame(0.045f, 0.14f, Rain, "#FFFFFF", 0.7f, 0.7f).Move(0, 0.2f + i % 2 * 0.07f, 0.44f), firstTurn: 36);
        model.Arms(Ridadez.Rest, 0.28f, 0.76f, Dark, Gold, Cloud, 0.085f, 0.13f);

        using var head = model.Head(Ridadez.Rest, 1.30f);
        using (model.Crest(0))
        {
            foreach (int side in Sums.Sides)
            {
                Ridadez.RamsHorn(model, side, Gold, Bright, Rain);
                model.Add(Bolt(0.42f).Turn(180, 0, side * -30).Move(side * 0.42f, 0.80f, 0.02f));
            }
            // Turned over, the bolt has its tip on top, at 1, and hangs down to 0.5.
            model.Add(Bolt(0.5f).Turn(180).Move(0, 1, 0));
        }
        // The eyes and the mouth are laid on this shape, so it has to exist before them.
        var face = Make.Ball(0.40f, 0.36f, 0.37f, 28, 18, 2.3f).Paint(Dark).Look(1, 0.35f);
        model.Add(face);
        Ridadez.Crown(model, Cloud, Dark);
        model.Eyes(face, Make.Soft(2, 0.05f, -0.1f, 0.27f, -0.11f, 0.30f, 0.12f, 0.07f, 0.03f), 0.03f, "#FFFFFF", Bright, Gold);
        model.Hole(face, Make.Oval(0.07f, 0.035f, 0, 14, 0, -0.21f), 0.02f, "#FFFFFF", Gold);
        model.AddHalo(0, 0.7f, 0, 0.7f, "#FFD65A", 0.25f);
    }

    /// <summary>A flash of lightning whose tip is at the origin.</summary>
    static Shape Bolt(float height) => Make.Slab(Make.Soft(0, -0.12f, 0, 0.26f, 0.58f, -0.02f, 0.58f), 0.16f, 0.02f)
        .Join(Make.Slab(Make.Soft(0, -0.24f, 0.42f, 0.04f, 0.42f, 0.26f, 1, -0.06f, 1), 0.16f, 0.02f))
        .Fade("#FFFDE0", "#FFD23C", 0, 1, 1, 1).Scale(height).Look(0.8f, 0);
}
