/*
 * Derives a skin from Zuvod's toy, with Build as the delegate that makes it. Build takes the torso
 * and the face from Zuvod and makes the tower, the lamp and the lifebuoy itself. The head scope is
 * opened while the body scope is still open, and both last until Build returns. The tower is kept
 * in a local because Zuvod.Face needs it at the end.
 */
using Gorvash.Engine.World;

namespace Gorvash.Look;

/// <summary>Zuvod as a red and white lighthouse, with a lit lamp on top and a lifebuoy for a shield.</summary>
static class LighthouseZuvod
{
    const string White = "#FFF8EC", Red = "#EE3A44", Navy = "#2E3C78", Deep = "#1E2652", Yellow = "#FFD23C";

    public static readonly HeroToy Toy = Zuvod.Toy.InSkin("LIGHTHOUSE", Build, number: 2, tone: 0x4FB8C8, taller: 0.3f);

    static void Build(ModelBuilder model)
    {
        model.Legs(Zuvod.Rest, 0.22f, 0.38f, Deep, Yellow, "#C9821E", 0.14f, 1.16f);
        using var body = model.Body();
        Zuvod.Torso(model, Navy, Deep, belt: White);
        model.Arms(Zuvod.Rest, 0.40f, 0.80f, Navy, Yellow, White, 0.125f, 0.165f);
        // BuoyPiece returns a short arc that already lies about 0.30 from the centre, so turning
        // it is enough to place it. Eight steps of 45 close the ring, and an even count keeps red
        // beside white where the last piece meets the first.
        using (model.InHand(Zuvod.Rest, -1))
        using (model.At(-0.03f, 0, 0.19f, -10, -18))
            for (int k = 0; k < 8; k++) model.Add(BuoyPiece(k % 2 == 0 ? Red : White).Turn(0, 0, k * 45));

        using var head = model.Head(Zuvod.Rest, 1.32f);
        // Colours belong to the points of the profile. Where a stripe changes, two points lie only
        // 0.005 apart, as at -0.285 and -0.28, which keeps the change of colour sharp.
        var tower = Make.Lathe(28,
            new(0, -0.40f, Red), new(0.48f, -0.40f, Red), new(0.465f, -0.285f, Red), new(0.464f, -0.28f, White), new(0.415f, 0.15f, White),
            new(0.414f, 0.155f, Red), new(0.40f, 0.28f, Red), new(0, 0.28f, Red)).Look(1, 0.4f, 35);
        // The parts overlap from below upward: the gallery starts at 0.26, under the tower's top
        // at 0.28, and the roof starts at 0.62, where the lamp's posts end.
        model.Add(
            tower,
            Make.Turned(Navy, 24, 0, 0.26f, 0.50f, 0.26f, 0.51f, 0.32f, 0, 0.32f),
            Make.Hoop(0.48f, 0.018f, 0.036f, White, 24).Move(0, 0.45f, 0).Look(0.6f),
            Make.Ball(0.24f, 0.2f, 0.24f, 14, 8, 3).Move(0, 0.47f, 0).Fade("#FFC23C", "#FFFDE0", 0.3f, 0.55f, 1, 1).Look(0.7f),
            Make.Turned(Red, 16, 0, 0.62f, 0.33f, 0.62f, 0.22f, 0.74f, 0, 0.83f).Look(1, 0.6f),
            Make.Ball(0.055f, 8, 6).Move(0, 0.86f, 0).Paint(Yellow));
        // The first turn is half the step between posts, 18 of 36 here and 45 of 90 below, so a
        // gap and not a post faces the front.
        model.Around(10, _ => Make.Tube(4, 1, (0, 0.32f, 0.48f, 0.016f), (0, 0.45f, 0.48f, 0.016f)).Paint(White).Look(0.5f), firstTurn: 18);
        model.Around(4, _ => Make.Tube(4, 1, (0, 0.32f, 0.26f, 0.02f), (0, 0.62f, 0.25f, 0.02f)).Paint(Navy).Look(0), firstTurn: 45);
        model.AddHalo(0, 0.5f, 0.1f, 0.75f, "#FFC23C", 0.45f);
        Zuvod.Face(model, tower, "#FFF0A0", "#FFB92E");
    }

    /// <summary>An eighth of the lifebuoy.</summary>
    static Shape BuoyPiece(string colour) =>
        Make.Tube(10, 2, (-0.075f, 0.29f, 0, 0.105f), (0, 0.30f, 0, 0.108f), (0.075f, 0.29f, 0, 0.105f)).Paint(colour).Look(0.8f, 0.5f);
}
