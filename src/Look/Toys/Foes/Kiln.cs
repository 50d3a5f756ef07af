using System.Numerics;
using Gorvash.Engine.World;
using static Gorvash.Look.Emitters;

namespace Gorvash.Look;

/// <summary>A kiln on feet. All the other foes came out of it.</summary>
static class Kiln
{
    const string Brick = "#5E3A3E", Light = "#86503F", Soot = "#3A2A40", Iron = "#57506E";

    static readonly Model Coal = new(model =>
    {
        model.Add(Make.Ball(0.3f, 8, 6).Paint("#FF9A2E", 1));
        for (int k = 0; k < 5; k++) model.Add(Make.Ball(0.2f, 5, 4).Move(FoeParts.Around(0.17f, k % 2 * 0.24f - 0.1f, k * 72)).Paint(Soot));
    });

    public static readonly FoeToy Toy = new("Kiln", Build, Brick)
    {
        Number = 12, Height = 2.7f, Radius = 1.15f, Breadth = 3.1f,
        Gait = new() { Stride = 2, Step = 0.26f, Bounce = 0.1f, Squash = 0.1f, Roll = 6, Twist = 5, Lean = 0, Wobble = 7, ArmSwing = 14 },
        Strike = Strike.Puff,
        Air =
        [
            Underfoot(Motif.Ring, Palette.Coral.WithAlpha(0.7f), 1.4f),
            Wake(Motif.Puff, Palette.Smoke, 4, 0.42f) with { Height = 3, Life = (0.8f, 1.1f), Rise = (0.9f, 1.4f), Growth = Swell },
        ],
        End = foe =>
        [
            Stain(Palette.Ink.WithAlpha(0.45f), 1.9f, 6), Wave(Palette.Fire, 4, 0.6f), Light(Palette.Fire, 6, 0.8f),
            Puffs(Palette.Smoke, 12, 8, 0.8f), Puffs(Palette.Fire, 8, 5, 0.7f) with { Height = 1 }, Shards(18, 5),
            foe.Bits(Motif.Flame, 12) with { Colours = Palette.Fire, Size = (0.25f, 0.4f) },
            Star(Palette.Gold, 1.8f, 0.3f) with { Height = 1.2f },
        ],
        Blows =
        [
            new("KILN_COAL",
                Stain(Palette.Ink.WithAlpha(0.35f), 0.8f, 2.5f), Wave(Palette.Fire, 1.15f), Light(Palette.Fire, 2.4f, 0.4f),
                Puffs(Palette.Smoke, 6, 4, 0.34f), Scatter(Motif.Flame, Palette.Fire, 9, 2.2f) with { Size = (0.16f, 0.26f), Spin = 0 },
                Star(Palette.Fire, 0.7f) with { Height = 0.3f }) { Missile = Coal, ReleaseHeight = 2.9f },
        ],
    };

    static void Build(ModelBuilder model)
    {
        model.WireLegs(0.55f, 0.45f, Soot, Iron, 0.2f, 0.38f);
        using var body = model.Body();
        var dome = Make.Lathe(20, new(0, 0.36f, Soot), new(0.95f, 0.36f, Soot), new(1.05f, 0.6f, Brick), new(1.03f, 1.1f, Brick),
            new(0.88f, 1.55f, Brick), new(0.6f, 1.9f, Light), new(0.3f, 2.05f, Light), new(0, 2.07f, Light)).Look(1, 0.1f);
        model.Add(dome, Make.Hoop(1.04f, 0.06f, 0.17f, Iron, 20).Move(0, 0.5f, 0).Look(1, 0.5f));
        Bricks(model, 1.02f, 0.85f, 0, 62, 9);
        Bricks(model, 0.96f, 1.25f, 16, 72, 7);
        Bricks(model, 0.76f, 1.68f, 38, 60, 6);
        Face(model, dome);
        foreach (int side in Sums.Sides)
            model.WireArm(side, new Vector2(0.95f, 1.2f), new Vector3(1.32f, 0.66f, 0.3f), Iron, 0.11f, 0.27f).Dispose();

        using var chimney = model.Head(new Stance { HeadRoll = -7 }, 2, -0.1f);
        model.Add(
            Make.Lathe(12, new(0, -0.1f, Soot), new(0.33f, -0.1f, Soot), new(0.28f, 0.36f, Iron), new(0.41f, 0.42f, Iron),
                new(0.41f, 0.56f, Iron), new(0.29f, 0.56f, Soot), new(0.24f, 0.46f, "#FF6A1E", 1), new(0, 0.44f, "#FFE27A", 1)),
            Make.Flame(0.19f, 0.6f, "#FFC23C", "#FF6A1E").Move(0, 0.46f, 0).Look(0.7f, 0));
        model.AddHalo(0, 0.7f, 0, 0.8f, "#FF6A1E", 0.35f);
    }

    /// <summary>Adds a row of bricks that stand out. `free` is the angle in degrees that stays empty on each side of the face.</summary>
    static void Bricks(ModelBuilder model, float radius, float y, float slope, float free, int count)
    {
        for (int k = 0; k < count; k++)
        {
            float angle = free + (360 - 2 * free) * k / (count - 1);
            model.Add(Make.Box(0.4f, 0.22f, 0.14f, 0.03f, 1).Turn(-slope, angle).Move(FoeParts.Around(radius, y, angle))
                .Paint(k % 3 == 0 ? "#A06A4E" : Light).Look(0.6f, 0.1f));
        }
    }

    /// <summary>The stoke hole is its mouth, and the grate its teeth.</summary>
    static void Face(ModelBuilder model, Shape dome)
    {
        var mouth = Make.Soft(1, -0.56f, 0.66f, 0.56f, 0.66f, 0.56f, 1, 0.3f, 1.24f, -0.3f, 1.24f, -0.56f, 1);
        model.Add(
            Make.Sticker(dome, Make.Wider(mouth, 0.07f), 0.7f, 0.03f, FoeParts.Ink),
            Make.Sticker(dome, mouth, 1, 0.06f, "#FFF3B0", "#FFB03A", "#FF5A1E"));
        for (int k = -1; k <= 1; k++)
            model.Add(Make.Box(0.1f, 0.3f, 0.1f, 0.03f, 1).Move(k * 0.28f, 0.8f, k == 0 ? 1.11f : 1.07f).Paint(Soot));
        model.EmberEyes(dome, 0.3f, 1.54f, 0.15f, 35);
        model.AddHalo(0, 0.95f, 1, 0.9f, "#FF8A2E", 0.3f);
    }
}
