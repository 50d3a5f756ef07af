/*
 * Derives a skin from Zodo's toy, with Build as the delegate that makes it. Build borrows the
 * torso, the scarf and the flames from Zodo and adds the blade, the hood and the mask. The blade
 * has a scope that closes before the head opens, so it stays with the body. The hood is made
 * before the mask and the eyes, since both are put on its surface.
 */
using System.Numerics;
using Gorvash.Engine.World;

namespace Gorvash.Look;

/// <summary>Zodo with a mask, a blade on the back and a blue fire.</summary>
static class MidnightZodo
{
    const string Cloth = "#38386A", Deep = "#22224A", Red = "#F0344E", Wine = "#A8203E", Steel = "#C8D4F0", Blue = "#3FB0FF";

    public static readonly HeroToy Toy = Zodo.Toy.InSkin("MIDNIGHT", Build, number: 2, tone: 0xE8875F);

    static void Build(ModelBuilder model)
    {
        model.Legs(Zodo.Rest, 0.13f, 0.42f, Deep, Cloth, Steel, 0.10f, 0.98f);
        using var body = model.Body();
        Zodo.Torso(model, Cloth, Deep, belt: Red);
        model.Arms(Zodo.Rest, 0.26f, 0.80f, Cloth, Steel, Red, 0.085f, 0.13f);
        Zodo.Scarf(model, Red, Wine);
        model.Add(Trimmings.Star(4, 0.14f, Steel).Turn(0, 0, 20).Move(0, 0.52f, 0.31f).Look(0.8f, 0.9f));
        // Sheath, guard and grip are drawn as one straight line along Y, from -0.55 to 0.96, and
        // the scope tilts them together. Their heights must stay in step: the sheath ends at 0.6,
        // the guard is at 0.64 and the grip starts at 0.68.
        using (model.At(0.12f, 0.82f, -0.42f, 0, 0, -42))
            model.Add(
                Make.Tube(8, 1, (0, -0.55f, 0, 0.055f), (0, 0.6f, 0, 0.06f)).Paint(Wine).Look(1, 0.8f),
                Make.Ball(0.15f, 0.035f, 0.12f, 12, 6).Move(0, 0.64f, 0).Paint("#FFC940").Look(1, 0.9f),
                Make.Tube(8, 1, (0, 0.68f, 0, 0.05f), (0, 0.96f, 0, 0.05f)).Paint(Steel));

        using var head = model.Head(Zodo.Rest, 1.30f);
        // The profile turns inward at the rim and closes at height 0.26, so the hood has a bright,
        // nearly flat top.
        var hood = Make.Lathe(28,
            new(0, -0.38f, Deep), new(0.24f, -0.36f, Deep), new(0.40f, -0.22f, Cloth), new(0.47f, 0, Cloth), new(0.45f, 0.26f, Cloth),
            new(0.40f, 0.28f, Blue, 1), new(0, 0.26f, "#E8FAFF", 1)).Look(1, 0.1f);
        model.Add(
            hood,
            Make.Hoop(0.455f, 0.035f, 0.15f, Red, 28).Move(0, 0.24f, 0),
            Make.Box(0.30f, 0.13f, 0.05f, 0.025f).Move(0, 0.24f, 0.485f).Paint(Steel).Look(0.8f, 0.9f));
        // The third point has a radius of only 0.012, which brings the horn to a tip.
        foreach (int side in Sums.Sides)
            model.Add(Make.Tube(8, 3, (side * 0.1f, 0.28f, 0.48f, 0.04f), (side * 0.27f, 0.38f, 0.47f, 0.045f),
                (side * 0.33f, 0.62f, 0.44f, 0.012f))
                .Paint("#FFC940").Look(1, 0.9f));

        // The flames start at 0.10 to 0.12, below the hood's top at 0.26, so their bases are
        // hidden. They stand from back to front, with the tallest behind at z = -0.14 and the
        // white one in front at 0.12.
        Zodo.Flame(model, new Vector3(0, 0.10f, -0.14f), 0.30f, 1.02f, -0.16f, 0, "#3F8DFF", "#7A4CF0");
        foreach (int side in Sums.Sides)
            Zodo.Flame(model, new Vector3(side * 0.2f, 0.12f, -0.04f), 0.17f, 0.66f, side * 0.1f, side * 0.66f, "#5FD0FF", "#4F6CF5");
        Zodo.Flame(model, new Vector3(0, 0.12f, 0.12f), 0.24f, 0.74f, 0.12f, 0, "#FFFFFF", "#5FD0FF");

        // The dark band reaches from -0.12 to 0.15 and the eyes from -0.05 to 0.11, so the eyes
        // stay within it. Moving one means moving the other.
        model.Mark(hood, Make.Soft(2, -0.41f, 0.15f, -0.36f, -0.12f, 0.36f, -0.12f, 0.41f, 0.15f), "#14122E");
        model.Eyes(hood, Make.Soft(1, 0.06f, -0.05f, 0.29f, -0.03f, 0.35f, 0.11f, 0.14f, 0.05f), 0.012f, "#FFFFFF", "#CFF2FF", Blue);
        model.AddHalo(0, 0.42f, 0, 0.78f, "#3F8DFF", 0.45f);
    }
}
