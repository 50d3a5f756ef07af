using System.Numerics;
using Gorvash.Engine.World;

namespace Gorvash.Look;

/// <summary>What the foes have in common: ember eyes, and limbs of wire.</summary>
static class FoeParts
{
    public const string Ink = "#1B1233", Ember = "#FF5C6E";

    /// <summary>
    /// Adds two dark eye holes with an ember in each. The lids slant by `slant` degrees: a foe looks angry above 0, and sad below.
    /// </summary>
    public static void EmberEyes(this ModelBuilder model, Shape face, float x, float y, float size, float slant = 12)
    {
        foreach (int side in Sums.Sides)
        {
            float rise = side * MathF.Tan(slant * Sums.Degree);
            model.Add(
                Make.Sticker(face, Eye(size * 1.1f), 0.7f, 0.012f, Ink),
                Make.Sticker(face, Eye(size * 0.55f), 1, 0.022f, "#FFC8B8", Ember));

            Vector2[] Eye(float radius) =>
            [
                .. Make.Oval(radius, radius * 1.15f, 0, 12)
                    .Select(p => new Vector2(side * x + p.X, y + MathF.Min(p.Y, radius * 0.6f + p.X * rise))),
            ];
        }
    }

    /// <summary>Adds two wire legs, straight down from the hips into shoes. `foot` is half the length of a shoe.</summary>
    public static void WireLegs(this ModelBuilder model, float x, float hip, string leg, string shoe, float thick = 0.045f,
        float foot = 0.12f)
    {
        foreach (int side in Sums.Sides)
        {
            using var joint = model.Joint(Joints.Foot(side), new Vector3(side * x, 0.06f, 0));
            model.Add(
                Make.Tube(6, 1, (side * x * 0.8f, hip, 0, thick), (side * x, 0.08f, 0, thick))
                    .Bend(p => Sums.Smooth(hip, 0.1f, p.Y)).Paint(leg).Look(0.8f, 0.1f),
                Make.Ball(foot * 0.75f, foot * 0.5f, foot, 8, 5).Move(side * x, foot * 0.5f, foot * 0.35f).Paint(shoe).Look(0.8f, 0.1f));
        }
    }

    /// <summary>Adds a wire arm. Everything added until the end of the `using` moves with it.</summary>
    public static ModelBuilder.Step WireArm(this ModelBuilder model, int side, Vector2 shoulder, Vector3 hand, string colour,
        float thick = 0.04f, float fist = 0.075f)
    {
        Vector3 from = new(side * shoulder.X, shoulder.Y, 0), to = hand with { X = side * hand.X };
        var elbow = (from + to) / 2 + new Vector3(side * 0.07f, -0.03f, -0.04f);
        var arm = model.Joint(Joints.Arm(side), from);
        model.Add(
            Make.Tube(6, 2, (from.X, from.Y, from.Z, thick), (elbow.X, elbow.Y, elbow.Z, thick), (to.X, to.Y, to.Z, thick))
                .Paint(colour).Look(0.8f, 0.1f),
            Make.Ball(fist, 8, 6).Move(to).Paint(colour).Look(0.9f, 0.2f));
        return arm;
    }

    /// <summary>A point on a circle round the y axis; angle 0 is in front.</summary>
    public static Vector3 Around(float radius, float y, float degrees) =>
        new(radius * MathF.Sin(degrees * Sums.Degree), y, radius * MathF.Cos(degrees * Sums.Degree));
}
