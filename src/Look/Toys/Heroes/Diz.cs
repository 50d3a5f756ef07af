using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.World;

namespace Gorvash.Look;

/// <summary>A bird with a fan of feathers on the head and a fan in the hand, which fires a fan of shots.</summary>
static class Diz
{
    const string Body = "#1FC6B6", Deep = "#128E86", Gold = "#FFB92E", Pale = "#FFE9A8", Dark = "#B9741A";

    public static readonly Stance Rest = new() { LeftHand = new(-0.50f, 0.60f, 0.20f), RightHand = new(0.60f, 0.98f, 0.20f), HeadRoll = 4 };

    static readonly Feat Twirl = new((body, seconds, _) =>
    {
        body.Goal[Joints.Body].Turn.Y += 360 * Sums.Smooth(0, 0.35f, seconds);
        body.Goal[Joints.Whole].Move.Y += 0.4f * MathF.Max(0, HeroPuppet.Kick(seconds));
        body.Goal[Joints.Crest].Stretch += new Vector3(0.3f + 0.04f * MathF.Sin(body.Time * 14));
    })
    {
        TurnsBack = 50,
    };

    public static readonly HeroToy Toy = new("Diz", Build, Rest, Twirl)
    {
        Number = 1, Height = 2.35f, Face = (222, 96, 590), Tone = Colour.Rgb(0xE58A5A),
        Blow = Blow.Sweep,
        UltimateRows = [eTechnique.DAMAGE, eTechnique.BUFF_DAMAGE, eTechnique.BUFF_REDUCTION_ATTACK_TIME, eTechnique.BUFF_DURATION],
    };

    static void Build(ModelBuilder model)
    {
        model.Legs(Rest, 0.14f, 0.40f, Deep, Gold, Dark);
        using var body = model.Body();
        model.Add(Torso(Body, Deep), Make.Hoop(0.325f, 0.03f, 0.10f, Gold, 18).Move(0, 0.50f, 0));
        model.Arms(Rest, 0.27f, 0.80f, Body, Gold, Pale);
        Ruff(model, Pale, Gold);
        Fan(model);

        using var head = model.Head(Rest, 1.36f);
        using (model.Crest(0.2f, -0.2f))
            for (int k = -2; k <= 2; k++) Feather(model, k);
        var skull = Skull(Body);
        model.Add(skull, Beak(Gold));
        model.Eyes(skull, Make.Oval(0.115f, 0.145f, 0, 18, 0.195f, 0.04f), 0.04f, "#FFFDF0", "#FFF0A0", "#FFB92E");
        model.AddHalo(0, 0.04f, 0.36f, 0.5f, "#FFD65A", 0.25f);
    }

    public static Shape Torso(string colour, string deep) =>
        Make.Turned(colour, 18, 0, 0.30f, 0.2f, 0.31f, 0.31f, 0.42f, 0.33f, 0.56f, 0.27f, 0.78f, 0.18f, 0.98f, 0, 1.02f)
            .Fade(deep, colour, 0.3f, 0.6f);

    public static Shape Skull(string colour) => Make.Ball(0.47f, 0.42f, 0.43f, 28, 18, 2.35f).Paint(colour).Look(1, 0.4f);

    public static Shape Beak(string colour) => Make.Turned(colour, 12, 0, -0.02f, 0.085f, 0, 0.07f, 0.06f, 0, 0.14f)
        .Scale(1, 1, 0.75f).Turn(100).Move(0, -0.115f, 0.41f).Look(1, 0.5f);

    /// <summary>A long feather with an eye that glows.</summary>
    static void Feather(ModelBuilder model, int place)
    {
        Shape[] feather =
        [
            Make.Slab(Make.Soft(2, -0.06f, 0, 0.06f, 0, 0.20f, 0.44f, 0.13f, 0.74f, -0.13f, 0.74f, -0.20f, 0.44f), 0.09f, 0.03f)
                .Fade(Deep, Body, 0.1f, 0.5f),
            Make.Slab(Make.Oval(0.115f, 0.145f, 0, 12, 0, 0.50f), 0.12f, 0.02f).Paint(Gold).Look(0.5f),
            Make.Slab(Make.Oval(0.065f, 0.085f, 0, 12, 0, 0.48f), 0.19f, 0.02f).Paint("#FFF6C8", 0.95f).Look(0.4f),
        ];
        foreach (var piece in feather)
            model.Add(piece.Sway(p => p.Y * 0.03f).Move(0, 0.16f, 0).Turn(0, 0, -place * 31f).Turn(-20).Move(0, 0.18f, -0.20f));
    }

    public static void Ruff(ModelBuilder model, string even, string odd)
    {
        for (int i = 0; i < 9; i++)
        {
            float a = i * 40f;
            model.Add(Make.Ball(0.115f, 0.05f, 0.12f, 10, 6).Turn(22).Move(0, 0.93f, 0.21f).Turn(0, a + 20)
                .Paint(i % 2 == 0 ? even : odd));
        }
    }

    /// <summary>Five ribs with a light at each tip; that is where the shots leave.</summary>
    static void Fan(ModelBuilder model)
    {
        using var hand = model.InHand(Rest, 1);
        using var fan = model.At(0, 0.06f, 0.10f, -6, 0, -16);
        var cloth = new List<float> { -0.05f, 0 };
        for (int k = -8; k <= 8; k++)
        {
            float a = k * 7 * Sums.Degree, r = k % 2 == 0 ? 0.52f : 0.485f;
            cloth.AddRange([MathF.Sin(a) * r, MathF.Cos(a) * r]);
        }
        cloth.AddRange([0.05f, 0]);

        model.Add(Make.Slab(Make.Soft(0, [.. cloth]), 0.05f, 0.015f).Fade(Dark, Gold, 0.1f, 0.40f).Look(1, 0.3f));
        for (int k = -2; k <= 2; k++)
        {
            float a = k * 24 * Sums.Degree;
            var tip = new Vector3(MathF.Sin(a), MathF.Cos(a), 0) * 0.50f;
            model.Add(
                Make.Tube(6, 2, (0, -0.08f, 0.02f, 0.02f), (tip.X, tip.Y, 0.02f, 0.022f)).Paint("#3C3566").Look(0.5f),
                Make.Ball(0.055f, 10, 7).Move(tip).Paint("#FFF6C8", 1).Look(0.7f));
        }
    }
}
