using System.Numerics;
using Gorvash.Engine.World;

namespace Gorvash.Look;

/// <summary>What all heroes have: arms, legs, and eyes that are holes with light behind them.</summary>
static class Limbs
{
    const string Ink = "#1B1233";

    /// <summary>Starts the body. Everything added until the end of the `using` leans and bobs above the legs.</summary>
    public static ModelBuilder.Step Body(this ModelBuilder model) => model.Joint(Joints.Body, new Vector3(0, 0.4f, 0));

    /// <summary>Starts the head. Everything added until the end of the `using` is placed from its middle, and nods with it.</summary>
    public static ModelBuilder.Step Head(this ModelBuilder model, Stance stance, float y, float z = 0)
    {
        var step = model.Joint(Joints.Head, new Vector3(0, y - 0.3f, z));
        model.At(0, y, z, -stance.HeadTilt, 0, stance.HeadRoll);
        return step;
    }

    /// <summary>Starts the headdress. Everything added until the end of the `using` sits on the head and swings after it.</summary>
    public static ModelBuilder.Step Crest(this ModelBuilder model, float y, float z = 0) => model.Joint(Joints.Crest, new Vector3(0, y, z));

    /// <summary>
    /// Starts what a hand holds. Everything added until the end of the `using` is placed from the hand, and moves with it.
    /// </summary>
    public static ModelBuilder.Step InHand(this ModelBuilder model, Stance stance, int side)
    {
        var hand = stance.Hand(side);
        var step = model.Joint(Joints.Arm(side));
        model.Joint(Joints.Held, hand);
        model.At(hand.X, hand.Y, hand.Z);
        return step;
    }

    /// <summary>A sleeve, a cuff and a mitten with a thumb. Side is -1 or 1.</summary>
    static void Arm(
        this ModelBuilder model, int side, float shoulderX, float shoulderY, Vector3 hand,
        string sleeve, string glove, string cuff, float thick, float fist)
    {
        var shoulder = new Vector3(side * shoulderX, shoulderY, 0);
        var elbow = (shoulder + hand) / 2 + new Vector3(side * 0.09f, -0.07f, -0.03f);
        var along = Vector3.Normalize(hand - elbow);
        var wrist = hand - along * fist * 0.92f;
        var root = hand + new Vector3(-side * 0.70f, -0.15f, 0.52f) * fist;
        var tip = hand + new Vector3(-side * 0.82f, 0.62f, 0.50f) * fist;

        using var arm = model.Joint(Joints.Arm(side), shoulder);
        model.Add(
            Make.Tube(10, 3, (shoulder.X, shoulder.Y, shoulder.Z, thick * 1.08f), (elbow.X, elbow.Y, elbow.Z, thick),
                (wrist.X, wrist.Y, wrist.Z, thick * 0.9f))
                .Bend(p => Sums.Smooth(-0.2f, 0.9f, Vector3.Distance(p, shoulder) / Vector3.Distance(wrist, shoulder))).Paint(sleeve),
            Make.Ball(fist, fist * 1.08f, fist * 0.98f, 14, 9, 2.3f).Aim(along).Move(hand).Paint(glove).Look(1, 0.35f),
            Make.Tube(10, 2, (root.X, root.Y, root.Z, fist * 0.34f), (tip.X, tip.Y, tip.Z, fist * 0.34f)).Paint(glove).Look(1, 0.35f),
            Make.Hoop(MathF.Max(thick * 1.1f, fist * 0.76f), 0.032f, 0.08f, cuff, 12).Aim(along).Move(wrist));
    }

    /// <summary>A trouser leg in a round boot with a sole.</summary>
    static void Leg(
        this ModelBuilder model, int side, float hipX, float hipY, Vector3 foot, string trouser,
        string boot, string sole, float thick, float size)
    {
        using var leg = model.Joint(Joints.Foot(side), foot + new Vector3(0, 0.15f, 0));
        model.Add(
            Make.Tube(10, 3, (side * hipX, hipY, 0, thick), ((side * hipX + foot.X) / 2, (hipY + foot.Y) / 2 + 0.06f, foot.Z / 2, thick),
                (foot.X, foot.Y + 0.16f, foot.Z, thick * 0.95f)).Bend(p => Sums.Smooth(hipY, 0.16f, p.Y)).Paint(trouser),
            Make.Ball(0.165f * size, 0.135f * size, 0.225f * size, 16, 9, 2.3f).Move(foot + new Vector3(0, 0.15f * size, 0.07f)).Paint(boot)
                .Look(1, 0.35f),
            Make.Ball(0.178f * size, 0.05f * size, 0.24f * size, 16, 6, 3f).Move(foot + new Vector3(0, 0.05f * size, 0.075f)).Paint(sole)
                .Look(1, 0.1f));
    }

    public static void Legs(
        this ModelBuilder model, Stance stance, float hipX, float hipY, string trouser,
        string boot, string sole, float thick = 0.11f, float size = 1)
    {
        model.Leg(-1, hipX, hipY, stance.LeftFoot, trouser, boot, sole, thick, size);
        model.Leg(1, hipX, hipY, stance.RightFoot, trouser, boot, sole, thick, size);
    }

    public static void Arms(
        this ModelBuilder model, Stance stance, float shoulderX, float shoulderY, string sleeve,
        string glove, string cuff, float thick = 0.095f, float fist = 0.135f)
    {
        model.Arm(-1, shoulderX, shoulderY, stance.LeftHand, sleeve, glove, cuff, thick, fist);
        model.Arm(1, shoulderX, shoulderY, stance.RightHand, sleeve, glove, cuff, thick, fist);
    }

    /// <summary>A hole in a head: a dark rim, and light that is hottest in the middle.</summary>
    public static void Hole(this ModelBuilder model, Shape head, Vector2[] outline, float rim, params string[] light) => model.Add(
        Make.Sticker(head, Make.Wider(outline, rim), 0.7f, 0.010f, Ink),
        Make.Sticker(head, outline, 1, 0.020f, light));

    /// <summary>Adds both eyes. `right` is the outline of the right one; the left one is mirrored.</summary>
    public static void Eyes(this ModelBuilder model, Shape head, Vector2[] right, float rim, params string[] light)
    {
        using var eyes = model.Joint(Joints.Eyes, new Vector3(0, right.Average(p => p.Y), 0));
        model.Hole(head, right, rim, light);
        model.Hole(head, Make.Mirror(right), rim, light);
    }
}
