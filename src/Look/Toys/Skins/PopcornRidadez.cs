/*
 * Derives a skin from Ridadez's toy, with Build as the delegate that makes it. Build makes the
 * striped tub in the body scope, then the horns, the face and a heap of popcorn in the head scope
 * nested in it. Kernel makes the popcorn for both, from a size and a number that sets its turn.
 * The joint for the eyes is opened last and stays open until Build returns.
 */
using Gorvash.Engine.World;

namespace Gorvash.Look;

/// <summary>Ridadez as popcorn that overflows a striped tub, with horns of caramel.</summary>
static class PopcornRidadez
{
    const string Corn = "#FFF8DC", Butter = "#FFD060", Red = "#EE3A44", White = "#FFFFFF", Caramel = "#D9832E", Toffee = "#FFC070";

    public static readonly HeroToy Toy = Ridadez.Toy.InSkin("POPCORN", Build, number: 1, tone: 0x4FB8B0);

    static void Build(ModelBuilder model)
    {
        model.Legs(Ridadez.Rest, 0.16f, 0.38f, Caramel, Red, White, 0.11f, 1.02f);
        using var body = model.Body();
        model.Add(Make.Turned(White, 14, 0, 0.3f, 0.27f, 0.3f, 0.37f, 0.8f, 0, 0.8f));
        // The tub widens from 0.27 to 0.37 over a height of 0.5, a slope of about 11 degrees,
        // hence Turn(11) for the strips and the star. The 14 strips match the 14 in Turned, and an
        // even count lets red and white alternate all the way round.
        model.Around(14, i =>
            Make.Box(0.16f, 0.54f, 0.06f, 0.028f).Turn(11).Move(0, 0.56f, 0.33f).Paint(i % 2 == 0 ? Red : White).Look(0.6f));
        model.Add(Trimmings.Star(5, 0.15f, Butter, 0.5f).Turn(11).Move(0, 0.56f, 0.37f));
        // The index becomes Kernel's number: 0 is not turned, 1 is turned by 50 and 80. Kernel
        // fades after turning, so the butter colour stays at the bottom whichever way the kernel
        // lies.
        model.Around(8, i => Kernel(0.085f, i).Move(0, 0.87f, 0.27f));
        model.Arms(Ridadez.Rest, 0.32f, 0.74f, Caramel, Corn, Red, 0.085f, 0.13f);

        using var head = model.Head(Ridadez.Rest, 1.30f);
        using (model.Crest(0))
            foreach (int side in Sums.Sides) Ridadez.RamsHorn(model, side, Caramel, Toffee, "#FFB03A");
        var face = Make.Ball(0.40f, 0.36f, 0.37f, 28, 18, 2.3f).Paint("#FFC848").Look(1, 0.6f);
        // The heap narrows upward: eight kernels at 0.27, four at 0.42 and this one at 0.54.
        model.Add(face, Kernel(0.15f, 0).Move(0, 0.54f, -0.04f));
        model.Around(8, i => Kernel(0.105f, i).Move(0, 0.27f, 0.26f));
        // Adding 3 to the index gives these kernels other turns than the first ones in the ring
        // below, and 45 shifts them off the front.
        model.Around(4, i => Kernel(0.115f, i + 3).Move(0, 0.42f, 0.17f), firstTurn: 45);

        // Glasses for the cinema: one eye red, one blue.
        using var eyes = model.Joint(Joints.Eyes, default);
        // The joint opened above covers the rest of Build, so the mouth is added within it as well
        // as the glasses.
        model.Mark(face, Make.Soft(0, -0.35f, 0.13f, -0.33f, -0.13f, 0, -0.12f, 0.33f, -0.13f, 0.35f, 0.13f, 0, 0.13f), White, 0.5f);
        var lens = Make.Soft(1, 0.06f, -0.08f, 0.28f, -0.08f, 0.28f, 0.08f, 0.06f, 0.08f);
        model.Hole(face, lens, 0.016f, "#E8FAFF", "#2FC0FF");
        // The two lenses need different colours, so they are separate holes. Mirror reuses the
        // outline, which keeps their shapes equal.
        model.Hole(face, Make.Mirror(lens), 0.016f, "#FFE0E0", "#FF3A4E");
        model.Hole(face, Make.Oval(0.05f, 0.04f, 0, 14, 0, -0.225f), 0.02f, "#FFFBE0", "#FF9A2E");
    }

    /// <summary>A kernel of popcorn, made of three balls. `number` turns each kernel differently.</summary>
    static Shape Kernel(float size, int number) => Make.Ball(size, 8, 6).Move(0, size * 0.4f, 0)
        .Join(Make.Ball(size * 0.8f, 8, 6).Move(size * 0.7f, -size * 0.2f, 0))
        .Join(Make.Ball(size * 0.8f, 8, 6).Move(-size * 0.6f, -size * 0.2f, size * 0.3f))
        .Turn(number * 50, number * 80, 0).Fade(Butter, Corn, -size * 1.2f, size * 0.2f, 0.35f, 0.35f).Look(0.8f, 0.1f);
}
