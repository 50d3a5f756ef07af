using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.World;
using Gorvash.Sim;

namespace Gorvash.Look;

/// <summary>A cauldron full of fire and bombs.</summary>
static class Dovedu
{
    const string Body = "#5B5484", Deep = "#3B3560", Fire = "#FF8A2B", Sole = "#B9521A";

    public static readonly Stance Rest = new()
    {
        LeftHand = new(-0.64f, 0.60f, 0.20f), RightHand = new(0.70f, 0.98f, 0.24f),
        LeftFoot = new(-0.25f, 0, 0), RightFoot = new(0.25f, 0, 0), HeadTilt = -9, HeadRoll = -4,
    };

    static readonly Feat Pour = new((body, seconds, _) =>
    {
        var kick = HeroPuppet.Kick(seconds);
        body.Goal[Joints.Body].Turn.X += 30 * kick;
        body.Goal[Joints.Head].Turn.X += 24 * kick;
        body.Stretch(Joints.Whole, 0.2f * kick);
    })
    {
        Swells = true,
    };

    public static readonly HeroToy Toy = new("Dovedu", Build, Rest, Pour)
    {
        Number = 3, Height = 2.05f, Face = (215, 140, 600), Tone = Colour.Rgb(0xF0A04A),
        Blow = Blow.Throw, Floppiness = 0.6f,
        UltimateRows = [eTechnique.DAMAGE, eTechnique.PUDDLE_DURATION],
        UltimateDamage = EStatType.AutoAttackDamage,
        States = [new(eAlteredStateType.DoveduPsv, AlteredStateLook.Burning)],
    };

    static void Build(ModelBuilder model)
    {
        model.Legs(Rest, 0.2f, 0.36f, Deep, Fire, Sole, 0.13f, 1.1f);
        using var body = model.Body();
        Belly(model, Body, Deep, belt: Fire);
        model.Arms(Rest, 0.34f, 0.74f, Body, Deep, Fire, 0.11f, 0.16f);
        using (model.InHand(Rest, 1)) Bomb.Add(model, new Vector3(0.02f, 0.27f, 0.06f), 0.17f);

        using var head = model.Head(Rest, 1.30f);
        var pot = Make.Lathe(28,
            new(0, -0.46f, Deep), new(0.26f, -0.44f, Deep), new(0.46f, -0.30f, Body), new(0.575f, -0.08f, Body),
            new(0.575f, 0.10f, Body), new(0.50f, 0.27f, Body), new(0.47f, 0.33f, Body),
            new(0.44f, 0.35f, "#FF5A1E", 1), new(0.26f, 0.34f, "#FF9A2E", 1), new(0, 0.34f, "#FFE27A", 1)).Look(1, 0.5f);
        model.Add(pot, Make.Hoop(0.51f, 0.065f, 0.15f, Fire, 28).Move(0, 0.38f, 0).Look(1, 0.5f));
        foreach (int side in Sums.Sides)
            model.Add(Make.Tube(8, 4, (side * 0.53f, 0.18f, 0, 0.05f), (side * 0.72f, 0.24f, 0, 0.055f), (side * 0.77f, 0.05f, 0, 0.055f),
                (side * 0.56f, -0.05f, 0, 0.05f)).Paint(Fire).Look(1, 0.5f));

        using (model.Crest(0.1f))
        {
            Bomb.Add(model, new Vector3(-0.19f, 0.47f, 0.12f), 0.17f);
            Bomb.Add(model, new Vector3(0.20f, 0.45f, -0.06f), 0.15f);
        }
        Flame(model, 0.03f, 0.24f, 0.13f, 0.40f);
        Flame(model, 0.30f, 0.16f, 0.09f, 0.28f);
        Flame(model, -0.02f, -0.12f, 0.16f, 0.52f);
        Flame(model, -0.30f, -0.10f, 0.11f, 0.34f);

        model.Eyes(pot, Make.Soft(1, 0.09f, -0.02f, 0.30f, -0.02f, 0.35f, 0.17f, 0.22f, 0.11f), 0.036f, "#FFFBE0", "#FFE27A", Fire);
        var grin = Make.Soft(0,
            -0.25f, -0.12f, -0.14f, -0.17f, -0.07f, -0.13f, 0, -0.18f, 0.07f, -0.13f, 0.14f, -0.17f,
            0.25f, -0.12f, 0.19f, -0.22f, 0.10f, -0.285f, 0, -0.305f, -0.10f, -0.285f, -0.19f, -0.22f);
        model.Hole(pot, grin, 0.026f, "#FFF3B0", "#FFC24A", Fire);
        model.AddHalo(0, 0.54f, 0, 0.68f, "#FF6A1E", 0.32f);
    }

    public static void Belly(ModelBuilder model, string colour, string deep, string belt) => model.Add(
        Make.Ball(0.42f, 0.36f, 0.38f, 20, 12).Move(0, 0.60f, 0).Fade(deep, colour, 0.3f, 0.65f),
        Make.Hoop(0.41f, 0.035f, 0.12f, belt, 20).Move(0, 0.56f, 0),
        Make.Box(0.17f, 0.15f, 0.06f, 0.03f).Move(0, 0.56f, 0.43f).Paint("#FFD98A").Look(1, 0.5f));

    static void Flame(ModelBuilder model, float x, float z, float radius, float height) => model.Add(
        Make.Flame(radius, height, "#FFC23C", "#FF6A1E", 1, 1, 10).Move(x, 0.33f, z).Look(0.7f, 0),
        Make.Flame(radius * 0.5f, height * 0.55f, "#FFFBD0", "#FFE27A", 1, 1, 10).Move(x, 0.34f, z + radius).Look(0, 0));
}
