using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.World;

namespace Gorvash.Look;

/// <summary>A goblet in a cape, filled to the brim.</summary>
static class Zovodo
{
    const string Body = "#6B2148", Deep = "#3D1436", Red = "#FF2F4E", Wine = "#C8163A", Bone = "#FFEEDF", Gold = "#FFC940";

    public static readonly Stance Rest = new()
    {
        LeftHand = new(-0.62f, 0.78f, 0.20f), RightHand = new(0.62f, 0.78f, 0.20f),
        LeftFoot = new(-0.17f, 0, 0), RightFoot = new(0.17f, 0, 0), HeadTilt = -8, HeadRoll = -3,
    };

    public static readonly HeroToy Toy = new("Zovodo", Build, Rest, Feat.Hover)
    {
        Number = 7, Height = 2.0f, Face = (225, 180, 580), Tone = Colour.Rgb(0x7E8BE8),
        Blow = Blow.Sweep,
        UltimateRows = [eTechnique.DAMAGE, eTechnique.LIFE_STEAL],
    };

    static void Build(ModelBuilder model)
    {
        model.Legs(Rest, 0.13f, 0.42f, Deep, Red, Wine, 0.09f, 0.95f);
        using var body = model.Body();
        Stem(model, Body, Deep, belt: Gold);
        model.Arms(Rest, 0.24f, 0.80f, Body, Bone, Red, 0.08f, 0.125f);
        Wings(model, "#D8203F", Body);
        Collar(model);

        using var head = model.Head(Rest, 1.38f, 0.04f);
        var goblet = Make.Lathe(28,
            new(0, -0.42f, Body), new(0.16f, -0.42f, Body), new(0.31f, -0.32f, Bone), new(0.43f, -0.12f, Bone), new(0.475f, 0.10f, Bone),
            new(0.485f, 0.27f, Bone), new(0.42f, 0.29f, Wine, 1), new(0.2f, 0.28f, Red, 1), new(0, 0.28f, "#FF8A7A", 1)).Look(1, 0.5f);
        model.Add(goblet, Make.Hoop(0.475f, 0.045f, 0.10f, Red, 28).Move(0, 0.30f, 0).Look(1, 0.6f));
        foreach (var (turn, length) in new[] { (-64, 0.13f), (-40, 0.07f), (4, 0.10f), (52, 0.16f), (70, 0.08f) })
            Drop(model, turn, length, Red);
        foreach (int side in Sums.Sides)
        {
            model.Add(
                Make.Slab(Make.Soft(2, -0.04f, -0.06f, 0.22f, -0.02f, 0.42f, 0.56f, 0.02f, 0.30f), 0.09f, 0.03f)
                    .Scale(side, 1, 1).Turn(0, side * 14).Move(side * 0.38f, 0.16f, -0.05f).Paint(Body),
                Make.Turned("#FFFFFF", 8, 0, -0.12f, 0.022f, -0.07f, 0.036f, 0, 0, 0.01f).Move(side * 0.085f, -0.165f, 0.41f)
                    .Look(0.35f, 0.3f));
        }
        model.Eyes(goblet, Make.Soft(2, 0.06f, -0.04f, 0.26f, 0.0f, 0.31f, 0.15f, 0.11f, 0.09f), 0.036f, "#FFE9E0", "#FF8A90", Red);
        var smirk = Make.Soft(1, -0.17f, -0.135f, 0, -0.165f, 0.17f, -0.135f, 0.08f, -0.205f, -0.08f, -0.205f);
        model.Hole(goblet, smirk, 0.016f, "#FF8A90", Red);
        model.AddHalo(0, 0.36f, 0, 0.62f, Red, 0.32f);
    }

    public static void Stem(ModelBuilder model, string colour, string deep, string belt) => model.Add(
        Make.Turned(colour, 18, 0, 0.3f, 0.2f, 0.32f, 0.27f, 0.45f, 0.24f, 0.66f, 0.25f, 0.82f, 0.15f, 0.97f, 0, 1.0f)
            .Fade(deep, colour, 0.3f, 0.7f),
        Make.Hoop(0.262f, 0.028f, 0.08f, belt, 18).Move(0, 0.48f, 0));

    /// <summary>A drop that has run over the goblet's rim.</summary>
    public static void Drop(ModelBuilder model, float turn, float length, string colour) => model.Add(
        Make.Tube(8, 3, (0, 0.28f, 0.482f, 0.035f), (0, 0.28f - length, 0.486f, 0.038f)).Turn(0, turn).Paint(colour).Look(0.6f, 0.8f));

    /// <summary>A cape like a bat's wings, which reaches from hand to hand.</summary>
    public static void Wings(ModelBuilder model, string inside, string outside)
    {
        var wingOutline = Make.Soft(2,
            -0.16f, 1.00f, -0.62f, 1.06f, -1.04f, 0.92f, -0.95f, 0.46f, -0.72f, 0.60f, -0.58f, 0.22f, -0.30f, 0.40f,
            0, 0.10f, 0.30f, 0.40f, 0.58f, 0.22f, 0.72f, 0.60f, 0.95f, 0.46f, 1.04f, 0.92f, 0.62f, 1.06f,
            0.16f, 1.00f);
        var wing = Make.Slab(wingOutline, 0.07f, 0.02f);
        using (model.Joint(Joints.Cloth, new Vector3(0, 1, -0.26f)))
            model.Add(Lined(wing, inside, outside).Sway(p => p.X * p.X * 0.07f)
                .Each(p => p + new Vector3(0, 0, -0.26f - 0.16f * (1 - p.Y) + 0.28f * p.X * p.X)));
    }

    static void Collar(ModelBuilder model)
    {
        var outline = Make.Soft(2, -0.30f, 0, -0.68f, 0.58f, -0.36f, 0.36f, 0, 0.28f, 0.36f, 0.36f, 0.68f, 0.58f, 0.30f, 0);
        var collar = Make.Slab(outline, 0.07f, 0.02f);
        model.Add(
            Lined(collar, "#D8203F", Body).Each(p => p + new Vector3(0, 0.92f, -0.20f - 0.25f * p.Y + 0.5f * p.X * p.X)),
            Make.Ball(0.075f, 0.085f, 0.05f, 12, 8).Move(0, 0.86f, 0.25f).Paint(Gold).Look(1, 0.8f),
            Make.Ball(0.042f, 0.05f, 0.03f, 10, 7).Move(0, 0.86f, 0.29f).Paint("#FF8A90", 0.9f).Look(0.5f, 0.8f));
    }

    static Shape Lined(Shape cloth, string inside, string outside) =>
        cloth.Paint(p => new Vector4(Sums.Rgb(p.Z > 0 ? inside : outside), 0)).Look(1, 0.3f);
}
