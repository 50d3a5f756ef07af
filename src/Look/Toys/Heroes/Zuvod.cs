using Gorvash.Engine;
using Gorvash.Engine.World;

namespace Gorvash.Look;

/// <summary>A little tower with a light on top, and a shield.</summary>
static class Zuvod
{
    const string Body = "#3F7DF2", Deep = "#2850B0", Cream = "#FFE9C4", Light = "#6CA4FF", Sole = "#1C3A86";

    public static readonly Stance Rest = new()
    {
        LeftHand = new(-0.56f, 0.64f, 0.32f), RightHand = new(0.64f, 0.56f, 0.16f),
        LeftFoot = new(-0.25f, 0, 0), RightFoot = new(0.25f, 0, 0), HeadTilt = -2, HeadRoll = 3,
    };

    static readonly Feat Whirl = new((body, seconds, _) =>
    {
        body.Goal[Joints.Body].Turn.Y += 360 * Sums.Smooth(0, 0.4f, seconds);
        body.Stretch(Joints.Whole, 0.08f + 0.2f * HeroPuppet.Kick(seconds));
        body.Spread(15);
    })
    {
        TurnsBack = 50,
    };

    public static readonly HeroToy Toy = new("Zuvod", Build, Rest, Whirl)
    {
        Number = 6, Height = 1.95f, Face = (240, 186, 550), Tone = Colour.Rgb(0xF0B45A),
        Blow = Blow.Punch, HoldingSide = -1, Seat = 0.18f,
        UltimateRows = [eTechnique.DAMAGE, eTechnique.DURATION],
    };

    static void Build(ModelBuilder model)
    {
        model.Legs(Rest, 0.22f, 0.38f, Deep, Deep, Sole, 0.14f, 1.16f);
        using var body = model.Body();
        Torso(model, Body, Deep, belt: Cream);
        model.Arms(Rest, 0.40f, 0.80f, Body, Deep, Cream, 0.125f, 0.165f);
        Shield(model);

        using var head = model.Head(Rest, 1.32f);
        var tower = Make.Lathe(28,
            new(0, -0.40f, Deep), new(0.36f, -0.40f, Deep), new(0.43f, -0.34f, Body), new(0.41f, 0.16f, Body), new(0.49f, 0.29f, Body),
            new(0.36f, 0.31f, "#1D4FD0", 1), new(0.33f, 0.22f, "#3F9BFF", 1), new(0, 0.20f, "#D6F3FF", 1)).Look(1, 0.4f, 35);
        model.Add(tower, Make.Lathe(28, new(0.35f, 0.28f, Cream), new(0.52f, 0.28f, Cream), new(0.53f, 0.39f, Cream),
            new(0.35f, 0.39f, Cream),
            new(0.35f, 0.28f, Cream)).Look(1, 0.3f, 35));
        for (int k = 0; k < 7; k++)
            model.Add(Make.Box(0.25f, 0.22f, 0.19f, 0.05f).Move(0, 0.47f, 0.435f).Turn(0, k * 360f / 7).Paint(Cream).Look(1, 0.3f));
        (int Turn, float Y)[] bricks = [(-66, 0.10f), (-50, -0.24f), (46, -0.27f), (64, 0.02f), (120, 0.10f), (180, -0.10f), (240, 0.05f)];
        foreach (var (turn, y) in bricks) Brick(model, turn, y);

        Face(model, tower, "#D0F0FF", "#5CBEFF");
        model.AddHalo(0, 0.46f, 0, 0.6f, "#3F8DFF", 0.25f);
    }

    public static void Torso(ModelBuilder model, string colour, string deep, string belt) => model.Add(
        Make.Box(0.86f, 0.58f, 0.56f, 0.2f, 5).Move(0, 0.66f, 0).Fade(deep, colour, 0.35f, 0.7f),
        Make.Box(0.90f, 0.12f, 0.60f, 0.05f).Move(0, 0.50f, 0).Paint(belt),
        Make.Box(0.18f, 0.17f, 0.08f, 0.04f).Move(0, 0.50f, 0.30f).Paint("#FFC940").Look(1, 0.7f));

    public static void Face(ModelBuilder model, Shape tower, string pale, string light)
    {
        var eye = Make.Soft(2, 0.075f, -0.12f, 0.255f, -0.12f, 0.255f, 0.10f, 0.075f, 0.10f);
        model.Eyes(tower, eye, 0.036f, "#FFFFFF", pale, light);
        var mouth = Make.Soft(2, -0.08f, -0.195f, 0.08f, -0.195f, 0.05f, -0.245f, -0.05f, -0.245f);
        model.Hole(tower, mouth, 0.02f, "#FFFFFF", pale, light);
        model.AddHalo(0, 0, 0.42f, 0.45f, light, 0.14f);
    }

    static void Brick(ModelBuilder model, float turn, float y) =>
        model.Add(Make.Box(0.16f, 0.085f, 0.05f, 0.022f).Move(0, y, 0.408f).Turn(0, turn).Paint(Light).Look(0.6f, 0.3f));

    static void Shield(ModelBuilder model)
    {
        using var hand = model.InHand(Rest, -1);
        using var shield = model.At(-0.03f, 0.02f, 0.17f, -10, -18);
        model.Add(
            Make.Slab(Make.Soft(2, -0.37f, 0.40f, 0.37f, 0.40f, 0.37f, -0.10f, 0, -0.54f, -0.37f, -0.10f), 0.12f, 0.04f).Paint(Cream)
                .Look(1, 0.4f),
            Make.Slab(Make.Soft(2, -0.28f, 0.32f, 0.28f, 0.32f, 0.28f, -0.07f, 0, -0.41f, -0.28f, -0.07f), 0.06f, 0.02f)
                .Move(0, 0, 0.055f).Fade(Deep, Body, -0.3f, 0.2f).Look(0.6f, 0.5f),
            Make.Ball(0.115f, 0.14f, 0.06f, 16, 9).Move(0, 0.02f, 0.08f).Paint("#E4F6FF", 0.95f).Look(0.8f));
        model.AddHalo(0, 0.02f, 0.15f, 0.32f, "#5AB0FF", 0.18f);
    }
}
