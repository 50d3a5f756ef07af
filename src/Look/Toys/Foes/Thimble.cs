using System.Numerics;
using Gorvash.Engine.World;

namespace Gorvash.Look;

/// <summary>A thimble as a soldier, with a darning needle for a spear and a button for a shield.</summary>
static class Thimble
{
    const string Steel = "#8E98B2", Deep = "#5E6888", Bright = "#CED6EA", Thread = "#A8485A";

    public static readonly FoeToy Toy = new("Thimble", Build, Steel)
    {
        Number = 10, Height = 1.2f, Radius = 0.44f,
        Gait = new() { Stride = 1.1f, Step = 0.28f, Bounce = 0.04f, Roll = 0, Twist = 5, Lean = -4, Wobble = 8, ArmSwing = 4 },
        Entrance = Entrance.FromAbove,
        Strike = Strike.Thrust,
        End = foe => [foe.Thrown(7), foe.Bits(Motif.Spark, 8)],
    };

    static void Build(ModelBuilder model)
    {
        model.WireLegs(0.15f, 0.3f, Deep, Deep);
        using var body = model.Body();
        var cup = Make.Lathe(16, new(0, 0.26f, Deep), new(0.36f, 0.26f, Deep), new(0.33f, 0.55f, Steel), new(0.29f, 0.88f, Steel),
            new(0.2f, 1.02f, Bright), new(0, 1.06f, Bright)).Look(1, 0.9f);
        model.Add(
            cup,
            Make.Hoop(0.37f, 0.04f, 0.09f, Bright, 16).Move(0, 0.29f, 0).Look(1, 0.9f),
            Make.Sticker(cup, Make.Soft(1, -0.27f, 0.53f, 0.27f, 0.53f, 0.27f, 0.72f, -0.27f, 0.72f), 0.7f, 0.02f, FoeParts.Ink));
        for (int k = 0; k < 9; k++) model.Add(Make.Ball(0.035f, 5, 3).Move(FoeParts.Around(0.272f, 0.88f, k * 40)).Paint(Deep).Look(0));
        foreach (int side in Sums.Sides)
            model.Add(Make.Sticker(cup, Make.Oval(0.055f, 0.042f, 0, 8, side * 0.11f, 0.625f), 1, 0.035f, "#FFE8E0", FoeParts.Ember));

        using (model.WireArm(-1, new Vector2(0.32f, 0.5f), new Vector3(0.42f, 0.42f, 0.22f), Deep))
        using (model.At(-0.44f, 0.44f, 0.3f, 72, -22))
        {
            model.Add(Make.Turned(Thread, 12, 0, 0, 0.27f, 0, 0.28f, 0.07f, 0.21f, 0.08f, 0.19f, 0.04f, 0, 0.05f).Look(1, 0.6f));
            for (int k = 0; k < 4; k++)
                model.Add(Make.Ball(0.032f, 5, 3).Move(FoeParts.Around(0.08f, 0.05f, k * 90)).Paint(Bright).Look(0));
        }
        using (model.WireArm(1, new Vector2(0.32f, 0.5f), new Vector3(0.48f, 0.48f, 0.1f), Deep))
            model.Add(Make.Tube(6, 1, (0.5f, 0.4f, -0.35f, 0.05f), (0.48f, 0.55f, 0.4f, 0.04f), (0.44f, 0.68f, 1, 0.01f)).Paint(Bright));

        using var plume = model.Crest(1.04f);
        model.Add(Make.Tube(6, 2, (0, 1.02f, 0.02f, 0.04f), (0, 1.24f, -0.06f, 0.085f), (0, 1.18f, -0.34f, 0.04f)).Paint(Thread));
    }
}
