using System.Numerics;
using Gorvash.Engine.World;
using static Gorvash.Look.Emitters;

namespace Gorvash.Look;

/// <summary>A storage jar with its lid pulled low, and two fists of clay.</summary>
static class Crock
{
    const string Clay = "#96604A", Deep = "#634038", Glaze = "#F1E4CB", Lid = "#57394A";

    public static readonly FoeToy Toy = new("Crock", Build, Clay)
    {
        Number = 5, Height = 1.6f, Radius = 0.72f, Breadth = 1.95f,
        Gait = new() { Stride = 1.5f, Step = 0.22f, Bounce = 0.09f, Squash = 0.12f, Roll = 9, Twist = 10, Wobble = 6, ArmSwing = 22 },
        Entrance = Entrance.FromAbove,
        Strike = Strike.Slam,
        End = foe => [Wave(Palette.Dust, 2), Puffs(foe.Colour, 7, 5, 0.5f), foe.Thrown(3), Shards(9, 3.5f)],
        Blows =
        [
            new("CROCK_SLAM",
                Stain(Palette.Ink.WithAlpha(0.35f), 0.75f, 2), Wave(Palette.Cream, 1.15f),
                Puffs(Palette.Dust, 10, 3.2f, 0.3f) with { Radius = 0.5f }, Sparks(Palette.Gold, 7, 5),
                Star(Palette.Coral, 0.65f) with { Height = 0.2f }),
        ],
    };

    static void Build(ModelBuilder model)
    {
        model.WireLegs(0.3f, 0.35f, Deep, Lid, 0.12f, 0.24f);
        using var body = model.Body();
        var jar = Make.Lathe(18, new(0, 0.24f, Deep), new(0.34f, 0.26f, Deep), new(0.52f, 0.5f, Clay), new(0.63f, 0.85f, Clay),
            new(0.58f, 1.14f, Clay), new(0.42f, 1.34f, "#B07E5E"), new(0.44f, 1.42f, Deep), new(0, 1.42f, Deep)).Look(1, 0.3f);
        model.Add(
            jar,
            Make.Hoop(0.535f, 0.025f, 0.08f, Glaze, 18).Move(0, 0.53f, 0),
            Make.Sticker(jar, Make.Soft(0, -0.26f, 0.68f, 0.26f, 0.68f, 0.21f, 0.83f, -0.21f, 0.83f), 0.6f, 0.02f, FoeParts.Ink));
        model.EmberEyes(jar, 0.21f, 1.07f, 0.115f, 30);
        foreach (int side in Sums.Sides)
        {
            model.Add(Make.Flame(0.06f, 0.2f, Glaze, Glaze, 0, 0, 5).Move(side * 0.16f, 0.69f, 0.62f).Look(0.7f));
            using var arm = model.WireArm(side, new Vector2(0.55f, 1.05f), new Vector3(0.9f, 0.55f, 0.2f), Deep, 0.1f, 0.1f);
            model.Add(
                Make.Ball(0.26f, 0.25f, 0.26f, 10, 7, 2.6f).Move(side * 0.92f, 0.42f, 0.24f).Paint(Clay),
                Make.Hoop(0.16f, 0.035f, 0.09f, Glaze, 10).Move(side * 0.9f, 0.67f, 0.17f));
        }

        using var lid = model.Head(new Stance { HeadTilt = 16, HeadRoll = 8 }, 1.46f, -0.04f);
        model.Add(Make.Lathe(16, new(0, 0, Lid), new(0.48f, 0, Lid), new(0.49f, 0.07f, Lid), new(0.26f, 0.16f, "#7A5568"),
            new(0.08f, 0.19f, Lid), new(0.13f, 0.28f, Glaze), new(0, 0.34f, Glaze)));
    }
}
