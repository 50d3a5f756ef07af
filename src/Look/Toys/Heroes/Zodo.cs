using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.World;

namespace Gorvash.Look;

/// <summary>A burning torch with a scarf.</summary>
static class Zodo
{
    const string Body = "#F2452F", Deep = "#A82433", Gold = "#FFD23C", Dark = "#C27A1C";

    public static readonly Stance Rest = new()
    {
        LeftHand = new(-0.58f, 0.66f, 0.10f), RightHand = new(0.52f, 0.74f, 0.34f),
        LeftFoot = new(-0.22f, 0, 0.10f), RightFoot = new(0.22f, 0, -0.06f), HeadRoll = -4,
    };

    static readonly Feat Charge = new((body, _, _) =>
    {
        body.Goal[Joints.Whole].Turn.X += 32;
        body.Goal[Joints.Head].Turn.X -= 14;
        body.Goal[Joints.Crest].Stretch += new Vector3(0.2f, 0.6f, 0.2f);
        foreach (var side in Sums.Sides) body.Swing(side, 0, -70);
    });

    public static readonly HeroToy Toy = new("Zodo", Build, Rest, Charge)
    {
        Number = 5, Height = 2.35f, Face = (234, 130, 560), Tone = Colour.Rgb(0x8C6BE8),
        Blow = Blow.Punch, Floppiness = 1.6f,
        UltimateRows = [eTechnique.DAMAGE, eTechnique.RECOIL],
    };

    static void Build(ModelBuilder model)
    {
        model.Legs(Rest, 0.13f, 0.42f, Deep, Gold, Dark, 0.10f, 0.98f);
        using var body = model.Body();
        Torso(model, Body, Deep, belt: Gold);
        model.Arms(Rest, 0.26f, 0.80f, Body, Gold, Dark, 0.085f, 0.13f);
        Scarf(model, Gold, Dark);

        using var head = model.Head(Rest, 1.30f);
        var bowl = Make.Lathe(28,
            new(0, -0.38f, Deep), new(0.22f, -0.36f, Deep), new(0.38f, -0.24f, Body), new(0.465f, -0.04f, Body),
            new(0.475f, 0.12f, Body), new(0.44f, 0.24f, Body), new(0.40f, 0.26f, Gold, 1), new(0, 0.24f, "#FFF3B0", 1)).Look(1, 0.4f);
        model.Add(bowl, Make.Hoop(0.445f, 0.045f, 0.12f, Gold, 28).Move(0, 0.25f, 0).Look(1, 0.5f));
        for (int i = 0; i < 8; i++)
        {
            var prong = Make.Turned(Gold, 8, 0.06f, 0, 0.045f, 0.06f, 0, 0.15f).Turn(14).Move(0, 0.28f, 0.455f);
            model.Add(prong.Turn(0, i * 45 + 22.5f).Look(0.8f, 0.5f));
        }

        Flame(model, new Vector3(0, 0.10f, -0.16f), 0.30f, 1.02f, 0.12f, 0, "#FF8A2B", "#E0302C");
        Flame(model, new Vector3(-0.20f, 0.12f, -0.04f), 0.18f, 0.70f, -0.10f, -0.62f, "#FFB03A", "#F2452F");
        Flame(model, new Vector3(0.20f, 0.12f, -0.04f), 0.18f, 0.60f, 0.10f, 0.72f, "#FFB03A", "#F2452F");
        Flame(model, new Vector3(0, 0.12f, 0.06f), 0.26f, 0.80f, -0.12f, 0, "#FFE27A", "#FF8A2B");
        Flame(model, new Vector3(0.02f, 0.12f, 0.24f), 0.15f, 0.50f, 0.08f, 0, "#FFFDE0", "#FFE27A");

        model.Eyes(bowl, Make.Soft(2, 0.06f, -0.06f, 0.30f, -0.05f, 0.35f, 0.15f, 0.20f, 0.11f), 0.036f, "#FFFFFF", "#FFF3A0", Gold);
        model.Hole(bowl, Make.Soft(1, -0.13f, -0.165f, 0.16f, -0.14f, 0.10f, -0.225f, -0.05f, -0.225f), 0.02f, "#FFFBE0", "#FFE27A", Gold);
        model.AddHalo(0, 0.40f, 0, 0.78f, "#FF7A1E", 0.45f);
    }

    public static void Torso(ModelBuilder model, string colour, string deep, string belt) => model.Add(
        Make.Turned(colour, 18, 0, 0.32f, 0.18f, 0.33f, 0.26f, 0.44f, 0.27f, 0.62f, 0.28f, 0.80f, 0.18f, 0.97f, 0, 1.0f)
            .Fade(deep, colour, 0.3f, 0.65f),
        Make.Hoop(0.265f, 0.03f, 0.09f, belt, 18).Move(0, 0.50f, 0));

    /// <summary>Flames sway like a letter S; those at the sides lean outward.</summary>
    public static void Flame(ModelBuilder model, Vector3 at, float radius, float height, float sway, float lean, string low, string high)
    {
        float Aside(float y) => sway * MathF.Sin(y / height * 4.2f - 0.4f) * y / height + lean * y * y;

        using var crest = model.Crest(0.2f);
        var tongue = Make.Flame(radius, height, low, high, 1, 1, 14).Bend(p => p.Y / height);
        model.Add(tongue.Each(p => p + new Vector3(Aside(p.Y), 0, -0.22f * p.Y * p.Y)).Move(at).Look(0.8f, 0));
    }

    /// <summary>A scarf with a knot at the neck, and two ends that blow in the wind.</summary>
    public static void Scarf(ModelBuilder model, string colour, string dark)
    {
        static float Loose(Vector3 p) => (-p.X - 0.2f) * 0.12f;

        model.Add(Make.Hoop(0.235f, 0.07f, 0.14f, colour, 18).Move(0, 0.90f, 0.01f));
        using var ends = model.Joint(Joints.Cloth, new Vector3(-0.2f, 0.88f, -0.17f));
        var upper = Make.Tube(8, 4,
            (-0.20f, 0.90f, -0.16f, 0.06f), (-0.44f, 0.98f, -0.26f, 0.085f), (-0.68f, 0.90f, -0.26f, 0.08f), (-0.86f, 1f, -0.24f, 0.03f));
        var lower = Make.Tube(8, 4,
            (-0.20f, 0.86f, -0.18f, 0.06f), (-0.42f, 0.80f, -0.30f, 0.075f), (-0.62f, 0.72f, -0.32f, 0.07f), (-0.76f, 0.78f, -0.3f, 0.03f));
        model.Add(upper.Sway(Loose).Paint(colour), lower.Sway(Loose).Paint(dark));
    }
}
