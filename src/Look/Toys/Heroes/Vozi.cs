using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.World;
using Gorvash.Sim;
using static Gorvash.Look.Emitters;

namespace Gorvash.Look;

/// <summary>A jack-in-the-box with springs for legs and a spring for a neck, always about to leap.</summary>
static class Vozi
{
    const string Pink = "#FF7DB4", Deep = "#C9417F", Cream = "#FFF0DC", Tan = "#D9B48E", Steel = "#B9C4E8", Gold = "#FFC940";

    public static readonly Stance Rest = new()
    {
        LeftHand = new(-0.60f, 0.96f, 0.20f), RightHand = new(0.58f, 0.60f, 0.22f),
        LeftFoot = new(-0.23f, 0, 0), RightFoot = new(0.23f, 0, 0.04f), HeadRoll = 6,
    };

    static readonly Feat Leap = new((body, _, share) =>
    {
        body.Goal[Joints.Whole].Move.Y += 9 * share * (1 - share);
        body.Goal[Joints.Body].Turn.Y += 360 * Sums.Smooth(0.1f, 0.85f, share);
        body.Goal[Joints.Body].Move.Y += 0.45f * (1 - share);
        body.Spread(40);
    })
    {
        Crouch = 0.45f,
    };

    static readonly Emitter Stars = Circling(Motif.Twinkle, Palette.Pink, 2.1f) with { Burst = 4, Radius = 0.75f };

    public static readonly HeroToy Toy = new("Vozi", Build, Rest, Leap)
    {
        Number = 4, Height = 2.35f, Face = (192, 92, 640), Tone = Colour.Rgb(0x5FB7E8),
        Blow = Blow.Punch,
        UltimateRows = [eTechnique.DAMAGE, eTechnique.CURSE_DURATION],
        States =
        [
            new(eAlteredStateType.VoziDefi, Stars) { Badge = ("icon_star", Palette.Pink) },
            new(eAlteredStateType.VoziPsv, Stars),
        ],
    };

    static void Build(ModelBuilder model)
    {
        foreach (int side in Sums.Sides) Leg(model, side, Cream, Tan, Pink);
        using var body = model.Body();
        Box(model);
        model.Arms(Rest, 0.32f, 0.78f, Pink, Cream, Gold, 0.075f, 0.13f);

        using var head = model.Head(Rest, 1.50f);
        Neck(model);
        var face = Make.Ball(0.41f, 0.37f, 0.38f, 28, 18, 2.2f).Paint(Cream).Look(1, 0.4f);
        model.Add(face);
        Hood(model);
        model.Eyes(face, Make.Oval(0.08f, 0.115f, -6, 18, 0.155f, 0.005f), 0.032f, "#FFFFFF", "#FFE9A0", "#FF9A5A");
        var smile = Make.Soft(2, -0.16f, -0.185f, -0.06f, -0.20f, 0.06f, -0.20f, 0.16f, -0.185f, 0.09f, -0.275f, -0.09f, -0.275f);
        model.Hole(face, smile, 0.022f, "#FFFBE0", "#FFE08A", "#FF9A5A");
        foreach (int side in Sums.Sides)
            model.Add(Make.Sticker(face, Make.Oval(0.055f, 0.038f, 0, 12, side * 0.275f, -0.13f), 0.3f, 0.008f, "#FF9CC4"));
        model.AddHalo(0, -0.02f, 0.36f, 0.42f, "#FFC07A", 0.14f);
    }

    /// <summary>The box that Vozi jumped out of: lid thrown back, a star on the front, a crank at the side.</summary>
    static void Box(ModelBuilder model)
    {
        var box = Make.Box(0.66f, 0.44f, 0.56f, 0.05f, 3).Move(0, 0.70f, 0).Fade(Deep, Pink, 0.46f, 0.68f);
        model.Add(
            box,
            Make.Box(0.73f, 0.09f, 0.63f, 0.04f).Move(0, 0.90f, 0).Paint(Cream),
            Make.Box(0.73f, 0.09f, 0.63f, 0.04f).Move(0, 0.50f, 0).Paint(Cream),
            Make.Box(0.70f, 0.60f, 0.08f, 0.035f).Move(0, 0.30f, 0).Turn(-24).Move(0, 0.91f, -0.31f).Paint(Pink),
            Make.Box(0.56f, 0.46f, 0.05f, 0.03f).Move(0, 0.30f, 0.035f).Turn(-24).Move(0, 0.91f, -0.31f).Paint(Cream),
            Make.Tube(8, 2, (0.33f, 0.56f, -0.14f, 0.028f), (0.46f, 0.56f, -0.14f, 0.028f)).Paint(Steel).Look(0.8f, 0.8f),
            Make.Tube(8, 2, (0.46f, 0.56f, -0.14f, 0.028f), (0.47f, 0.40f, -0.14f, 0.028f), (0.58f, 0.39f, -0.14f, 0.028f)).Paint(Steel)
                .Look(0.8f, 0.8f),
            Make.Ball(0.06f, 10, 7).Move(0.62f, 0.39f, -0.14f).Paint(Gold).Look(0.8f, 0.8f));
        model.Hole(box, Make.Star(5, 0.145f, 0.075f, 0.70f), 0.026f, "#FFFBE0", "#FFE08A", "#FFB43D");
        model.AddHalo(0, 0.70f, 0.34f, 0.30f, "#FFC04A", 0.18f);
    }

    public static void Neck(ModelBuilder model) => Spring(model, new Vector3(0, -0.58f, 0), new Vector3(0, -0.30f, 0), 0.16f, 3.4f);

    public static void Leg(ModelBuilder model, int side, string shoe, string sole, string pompom)
    {
        var foot = side < 0 ? Rest.LeftFoot : Rest.RightFoot;
        using var joint = model.Joint(Joints.Foot(side), foot);
        Spring(model, new Vector3(side * 0.19f, 0.50f, 0), foot + new Vector3(0, 0.20f, 0), 0.10f, 3.6f);
        model.Add(
            Make.Ball(0.165f, 0.135f, 0.24f, 16, 9, 2.3f).Move(foot + new Vector3(0, 0.14f, 0.08f)).Paint(shoe).Look(1, 0.35f),
            Make.Ball(0.178f, 0.05f, 0.255f, 16, 6, 3).Move(foot + new Vector3(0, 0.05f, 0.085f)).Paint(sole).Look(1, 0.1f),
            Make.Ball(0.06f, 10, 7).Move(foot + new Vector3(0, 0.24f, 0.26f)).Paint(pompom));
    }

    /// <summary>A spring of wire from one point to another. Its start doesn't move against the parent joint.</summary>
    static void Spring(ModelBuilder model, Vector3 from, Vector3 to, float radius, float turns)
    {
        var frame = Sums.Towards(to - from);
        float length = (to - from).Length();
        int steps = (int)(turns * (model.Fineness == Fineness.Coarse ? 6 : 11));
        var wire = Enumerable.Range(0, steps + 1).Select(k =>
        {
            float t = k / (float)steps, a = t * turns * MathF.Tau;
            var at = from + Vector3.Transform(new Vector3(MathF.Cos(a) * radius, t * length, MathF.Sin(a) * radius), frame);
            return (at.X, at.Y, at.Z, 0.026f);
        });
        model.Add(Make.Tube(6, 1, [.. wire]).Bend(p => Math.Clamp((p.Y - from.Y) / (to.Y - from.Y), 0, 1)).Paint(Steel).Look(0.8f, 0.9f));
    }

    /// <summary>A fool's hood: three points that swing, each with a bell.</summary>
    static void Hood(ModelBuilder model)
    {
        model.Add(
            Make.Lathe(28, new(0.40f, 0.04f, Deep), new(0.445f, 0.07f, Pink), new(0.445f, 0.14f, Pink), new(0.40f, 0.27f, Pink),
                new(0.27f, 0.40f, Pink), new(0, 0.47f, Pink), new(0, 0.40f, Pink), new(0.36f, 0.20f, Pink), new(0.40f, 0.04f, Deep))
                .Turn(-14).Look(1, 0.3f),
            Make.Hoop(0.425f, 0.045f, 0.10f, Cream, 28).Move(0, 0.10f, 0).Turn(-14));

        using var crest = model.Crest(0.3f);
        Point(model, (-0.16f, 0.30f, -0.04f, 0.20f), (-0.42f, 0.60f, -0.06f, 0.155f), (-0.76f, 0.56f, -0.02f, 0.105f),
            (-0.90f, 0.24f, 0.02f, 0.045f));
        Point(model, (0.16f, 0.30f, -0.04f, 0.20f), (0.42f, 0.60f, -0.06f, 0.155f), (0.76f, 0.56f, -0.02f, 0.105f),
            (0.90f, 0.24f, 0.02f, 0.045f));
        Point(model, (0, 0.32f, -0.10f, 0.19f), (-0.01f, 0.58f, -0.18f, 0.155f), (0.08f, 0.78f, -0.14f, 0.105f),
            (0.30f, 0.78f, -0.02f, 0.045f));
    }

    static void Point(ModelBuilder model, params (float X, float Y, float Z, float Radius)[] keys)
    {
        var root = new Vector3(keys[0].X, keys[0].Y, keys[0].Z);
        var tip = new Vector3(keys[^1].X, keys[^1].Y, keys[^1].Z);
        float far = (tip - root).Length();
        float Out(Vector3 p) => (p - root).Length() / far;
        Vector3 pink = Sums.Rgb(Pink), deep = Sums.Rgb(Deep);
        model.Add(
            Make.Tube(14, 6, keys).Bend(p => Sums.Smooth(0.2f, 1, Out(p)))
                .Paint(p => new Vector4(Vector3.Lerp(pink, deep, Sums.Smooth(0.45f, 1, Out(p))), 0)).Look(1, 0.3f),
            Make.Ball(0.085f, 12, 8).Move(tip + Vector3.Normalize(tip - new Vector3(keys[^2].X, keys[^2].Y, keys[^2].Z)) * 0.08f)
                .Paint(Gold)
                .Look(1, 0.9f));
    }
}
