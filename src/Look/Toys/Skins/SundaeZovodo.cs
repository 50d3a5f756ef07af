/*
 * Builds the sundae skin and publishes it through the static Toy field, which passes Build to
 * Zovodo.Toy.InSkin. Build adds the legs before it opens the body scope, then nests the head in
 * the body, and both stay open until it returns. The glass serves as the head, so the eyes and
 * mouth are laid on it. Only the cherry is added inside the crest scope, which closes at once.
 */
using System.Numerics;
using Gorvash.Engine.World;

namespace Gorvash.Look;

/// <summary>Zovodo as a sundae: three scoops in a glass, with wafers for ears and a cherry on top.</summary>
static class SundaeZovodo
{
    const string Glass = "#B8FFEA", Mint = "#4FC8B8", Berry = "#FF8FB8", Cream = "#FFF4DC", Cocoa = "#7A4430", Wafer = "#F0B860";
    const string Cherry = "#F0203E";

    public static readonly HeroToy Toy = Zovodo.Toy.InSkin("SUNDAE", Build, number: 1, tone: 0xA57BE8, taller: 0.3f);

    static void Build(ModelBuilder model)
    {
        model.Legs(Zovodo.Rest, 0.13f, 0.42f, Mint, Berry, Cream, 0.09f, 0.95f);
        using var body = model.Body();
        Zovodo.Stem(model, Glass, Mint, belt: Berry);
        model.Arms(Zovodo.Rest, 0.24f, 0.80f, Glass, Cream, Berry, 0.08f, 0.125f);
        model.BowTie(0.86f, 0.25f, Cherry);
        Zovodo.Wings(model, Wafer, Cocoa);

        using var head = model.Head(Zovodo.Rest, 1.38f, 0.04f);
        // The profile starts and ends at radius 0, which makes the glass a closed solid with a
        // flat top at 0.27. The cream and the scoops cover that top.
        var glass = Make.Turned(Glass, 28, 0, -0.42f, 0.16f, -0.42f, 0.31f, -0.32f, 0.43f, -0.12f, 0.475f, 0.10f, 0.485f, 0.27f, 0, 0.27f)
            .Fade(Mint, Glass, -0.45f, 0, 0.1f, 0.3f).Look(1, 1);
        model.Add(glass);
        // At radius 0.44 the dollops are about 0.2 apart but 0.23 wide, so they overlap into an
        // unbroken ring. With fewer of them gaps would appear.
        model.Around(14, _ => Make.Ball(0.115f, 0.075f, 0.1f, 8, 6).Move(0, 0.28f, 0.44f).Paint(Cream).Look(0.7f, 0.2f));
        foreach (var (turn, length) in new[] { (-60, 0.2f), (0, 0.12f), (56, 0.24f) }) Zovodo.Drop(model, turn, length, Cocoa);
        // The scoops reach down to 0.14 in front and 0.23 behind, below the glass's top at 0.27,
        // so no gap shows under them.
        model.Add(
            Make.Ball(0.25f, 14, 9).Move(-0.19f, 0.39f, 0.1f).Paint(Berry).Look(1, 0.1f),
            Make.Ball(0.25f, 14, 9).Move(0.19f, 0.39f, 0.1f).Paint(Cocoa).Look(1, 0.1f),
            Make.Ball(0.27f, 14, 9).Move(0, 0.50f, -0.12f).Paint(Cream).Look(1, 0.1f));
        using (model.Crest(0.4f)) CherryAt(model, new Vector3(0, 0.76f, 0.04f), 0.11f);
        // Each pass adds a wafer and a small white tooth that points down. Multiplying by side
        // mirrors both the offset and the wafer's lean.
        foreach (int side in Sums.Sides)
            model.Add(
                Make.Slab(Make.Soft(0, -0.15f, -0.06f, 0.15f, -0.06f, 0, 0.52f), 0.07f, 0.02f)
                    .Turn(0, 0, side * -38).Move(side * 0.40f, 0.32f, -0.06f).Fade("#C9843A", Wafer, 0.3f, 0.6f),
                Make.Turned("#FFFFFF", 8, 0, -0.12f, 0.036f, 0, 0, 0.01f).Move(side * 0.085f, -0.17f, 0.41f).Look(0.35f, 0.3f));

        model.Eyes(glass, Make.Soft(2, 0.07f, -0.07f, 0.27f, -0.05f, 0.31f, 0.14f, 0.09f, 0.12f), 0.036f, "#FFFFFF", "#FFC8DC", "#FF5A96");
        model.Hole(glass, Make.Soft(1, -0.16f, -0.15f, 0.16f, -0.15f, 0.07f, -0.24f, -0.07f, -0.24f), 0.018f, "#FF8A90", Cherry);
    }

    /// <summary>
    /// The stalk starts at the top of the ball, whatever its size, but its rise of 0.13 and its
    /// thickness are fixed. Both parts are made around the origin and then moved to the given
    /// place.
    /// </summary>
    static void CherryAt(ModelBuilder model, Vector3 at, float size) => model.Add(
        Make.Ball(size, 12, 8).Move(at).Paint(Cherry, 0.3f).Look(1, 1),
        Make.Tube(5, 2, (0, size, 0, 0.015f), (0.02f, size + 0.08f, 0, 0.014f), (0.09f, size + 0.13f, 0, 0.014f))
            .Move(at).Paint("#3F9A3E"));
}
