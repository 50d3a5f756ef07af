using System.Numerics;
using Gorvash.Engine.World;

namespace Gorvash.Look;

/// <summary>Zovodo as a champion's gold cup, with laurels, a medal and white wings.</summary>
static class ChampionZovodo
{
    const string Gold = "#FFCB38", Bronze = "#D0801C", White = "#FFF8EC", Shade = "#C8C4E8", Blue = "#3F6CF0", Navy = "#28408F";

    public static readonly HeroToy Toy = Zovodo.Toy.InSkin("CHAMPION", Build, number: 2, tone: 0xD8506C, taller: 0.2f);

    static void Build(ModelBuilder model)
    {
        model.Legs(Zovodo.Rest, 0.13f, 0.42f, Navy, Gold, Bronze, 0.09f, 0.95f);
        using var body = model.Body();
        Zovodo.Stem(model, Blue, Navy, belt: Gold);
        model.Arms(Zovodo.Rest, 0.24f, 0.80f, Blue, White, Gold, 0.08f, 0.125f);
        model.Add(Trimmings.Star(5, 0.14f, "#FFE27A", 0.6f).Move(0, 0.72f, 0.26f));
        using (model.Joint(Joints.Cloth, new Vector3(0, 1, -0.26f)))
            foreach (int side in Sums.Sides)
                for (int k = 0; k < 5; k++)
                    model.Add(Trimmings.Leaf(0.25f, 0.92f - 0.09f * k, Shade, White).Sway(p => p.Y * p.Y * 0.06f)
                        .Turn(0, 0, side * -(70 + k * 17)).Move(side * 0.14f, 0.84f, -0.24f - 0.025f * k));

        using var head = model.Head(Zovodo.Rest, 1.38f, 0.04f);
        var cup = Make.Lathe(28,
            new(0, -0.42f, Bronze), new(0.16f, -0.42f, Bronze), new(0.33f, -0.30f, Gold), new(0.43f, -0.08f, Gold), new(0.45f, 0.18f, Gold),
            new(0.53f, 0.36f, "#FFE9A0"), new(0.46f, 0.37f, Bronze), new(0.42f, 0.30f, "#FFB03A", 1), new(0, 0.30f, "#FFFDE0", 1));
        model.Add(cup.Look(1, 1));
        foreach (int side in Sums.Sides)
        {
            model.Add(Make.Tube(10, 4, (side * 0.45f, 0.22f, 0, 0.05f), (side * 0.66f, 0.42f, 0, 0.06f), (side * 0.80f, 0.24f, 0, 0.06f),
                (side * 0.64f, -0.04f, 0, 0.05f), (side * 0.38f, -0.16f, 0, 0.045f)).Paint(Gold).Look(1, 1));
            for (int k = 0; k < 6; k++)
                model.Add(Trimmings.Leaf(0.12f, 0.22f, "#2F9A4E", "#7FE060").Turn(0, 0, side * (k % 2 == 0 ? 55 : 105))
                    .Move(0, 0.24f, 0.5f).Turn(0, side * (27 + k * 14)).Look(0.7f));
        }
        using (model.Crest(0.3f)) model.Add(Trimmings.Star(5, 0.25f, "#FFF6C8", 1).Move(0, 0.6f, 0));

        model.Eyes(cup, Make.Soft(2, 0.06f, -0.08f, 0.26f, -0.04f, 0.31f, 0.12f, 0.10f, 0.07f), 0.036f, "#FFFFFF", "#CFF2FF", "#45AFFF");
        model.Hole(cup, Make.Soft(1, -0.15f, -0.17f, 0.17f, -0.15f, 0.08f, -0.25f, -0.07f, -0.25f), 0.02f, "#FFFFFF", "#CFF2FF");
        model.AddHalo(0, 0.52f, 0, 0.66f, "#FFC23C", 0.4f);
    }
}
