using System.Numerics;
using Gorvash.Engine.World;

namespace Gorvash.Look;

/// <summary>A cracked, empty eggshell on a few bones.</summary>
static class Rattle
{
    const string Bone = "#F1E4CB", Shade = "#BBA58C", Hollow = "#3A2748", Ink = "#1B1233";

    static readonly Gait Totter = new() { ArmsUp = 30, ArmSwing = 20, Roll = 5, Wobble = 13 };

    public static readonly FoeToy Toy = new("Rattle", model => Build(model, club: true), Bone)
    {
        Number = 1, Height = 1.2f, Radius = 0.4f,
        Gait = Totter, Strike = Strike.Club,
    };

    /// <summary>The foe of the first match. It has no club.</summary>
    public static readonly FoeToy Hatchling = new("Skeleton_Tuto", model => Build(model, club: false), Bone)
    {
        Number = 13, Height = 1.2f, Radius = 0.4f,
        Gait = Totter,
    };

    static void Build(ModelBuilder model, bool club)
    {
        model.WireLegs(0.13f, 0.34f, Bone, Shade);
        using var body = model.Body();
        foreach (int side in Sums.Sides) Arm(model, side, new Vector3(0.38f, 0.50f, 0.20f), club && side == 1);
        model.Add(Make.Ball(0.13f, 0.085f, 0.10f, 9, 5).Move(0, 0.34f, 0).Paint(Bone).Look(0.9f, 0.1f));
        foreach (var (y, radius) in new[] { (0.43f, 0.10f), (0.50f, 0.135f), (0.57f, 0.15f) })
            model.Add(Make.Ball(radius, 0.042f, radius * 0.85f, 10, 4).Move(0, y, 0).Paint(Bone).Look(0.8f, 0.1f));

        using var head = model.Head(new Stance { HeadTilt = 14 }, 0.88f, 0.02f);
        var shell = Make.Lathe(20,
            new(0, -0.27f, Shade), new(0.17f, -0.25f, Shade), new(0.29f, -0.15f, Bone), new(0.345f, 0, Bone), new(0.33f, 0.13f, Bone),
            new(0.275f, 0.225f, Bone), new(0.235f, 0.215f, Shade), new(0.25f, 0.08f, Hollow, 0.3f),
            new(0.15f, -0.06f, Ink, 0.6f), new(0, -0.08f, Ink, 0.6f)).Each(Crack).Look(1, 0.1f, 50);
        model.Add(
            Make.Box(0.30f, 0.15f, 0.24f, 0.06f, 1).Move(0, -0.25f, 0.08f).Paint(Shade).Look(0.9f, 0.1f),
            shell,
            Make.Sticker(shell, Make.Soft(0, -0.03f, -0.16f, 0.03f, -0.16f, 0, -0.10f), 0.7f, 0.012f, Ink));
        model.EmberEyes(shell, 0.135f, -0.02f, 0.1f, 8);
    }

    /// <summary>Breaks off the top of the shell, which leaves five jagged teeth.</summary>
    static Vector3 Crack(Vector3 p)
    {
        float tooth = MathF.Abs((MathF.Atan2(p.X, p.Z) / MathF.Tau * 5 + 5.3f) % 1 * 2 - 1);
        return p with { Y = p.Y + Sums.Smooth(0.12f, 0.215f, p.Y) * (tooth * 0.16f - 0.07f) };
    }

    static void Arm(ModelBuilder model, int side, Vector3 hand, bool club)
    {
        using var arm = model.WireArm(side, new Vector2(0.15f, 0.56f), hand, Bone);
        if (club)
            model.Add(Make.Tube(7, 2, (hand.X, hand.Y - 0.1f, hand.Z, 0.045f), (hand.X + 0.04f, hand.Y + 0.18f, hand.Z + 0.08f, 0.055f),
            (hand.X + 0.08f, hand.Y + 0.42f, hand.Z + 0.14f, 0.10f)).Paint("#8A6A4F").Look(0.9f, 0.1f));
    }
}
