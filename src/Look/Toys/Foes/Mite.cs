using System.Numerics;
using Gorvash.Engine.World;

namespace Gorvash.Look;

/// <summary>A coat button with the legs and jaws of a beetle.</summary>
static class Mite
{
    const string Shell = "#4B3A78", Rim = "#9C86D8", Leg = "#2C2748", Jaw = "#F1E4CB";

    public static readonly FoeToy Toy = new("Mite", Build, Rim)
    {
        Number = 3, Height = 0.45f, Radius = 0.3f, Breadth = 0.85f,
        Gait = new() { Stride = 0.6f, Step = 0.09f, Bounce = 0.03f, Roll = 0, Twist = 12, Lean = 0 },
        End = foe => [foe.Thrown(6), foe.Bits(Motif.Disc, 3)],
    };

    static void Build(ModelBuilder model)
    {
        foreach (int side in Sums.Sides)
        {
            using var legs = model.Joint(Joints.Foot(side), new Vector3(0, 0.15f, 0));
            for (int k = -1; k <= 1; k++)
            {
                // The legs move in two groups of three, as a beetle's do: the outer two of one side with the middle one of the other.
                float x = k == 0 ? -side : side, z = k * 0.2f;
                model.Add(Make.Tube(4, 1, (x * 0.15f, 0.2f, z * 0.5f, 0.028f), (x * 0.33f, 0.24f, z, 0.028f),
                    (x * 0.4f, 0.02f, z * 1.3f, 0.02f)).Paint(Leg).Look(0.6f));
            }
        }

        using var body = model.Body();
        using (model.At(0, 0.2f, -0.06f, -8))
        {
            model.Add(Make.Lathe(12, new(0, -0.07f, Leg), new(0.22f, -0.04f, Shell), new(0.27f, 0.06f, Rim), new(0.22f, 0.14f, Rim),
                new(0.18f, 0.1f, Shell), new(0, 0.13f, Shell)).Look(1, 0.6f));
            for (int hole = 0; hole < 4; hole++)
                model.Add(Make.Ball(0.035f, 5, 3).Move(FoeParts.Around(0.085f, 0.115f, 45 + 90 * hole)).Paint(Jaw).Look(0));
        }

        var head = Make.Ball(0.17f, 0.13f, 0.12f, 10, 6).Move(0, 0.24f, 0.22f).Paint(Leg);
        model.Add(head);
        foreach (int side in Sums.Sides)
        {
            model.Add(
                Make.Ball(0.05f, 6, 4).Move(side * 0.08f, 0.3f, 0.3f).Paint("#FF8A8A", 1).Look(0),
                Make.Tube(4, 1, (side * 0.1f, 0.17f, 0.29f, 0.035f), (side * 0.12f, 0.16f, 0.41f, 0.028f),
                    (side * 0.04f, 0.16f, 0.48f, 0.01f)).Paint(Jaw).Look(0.6f));
        }
    }
}
