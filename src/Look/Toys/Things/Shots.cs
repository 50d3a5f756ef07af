using System.Numerics;
using Gorvash.Engine.World;

namespace Gorvash.Look;

/// What heroes throw at each other. All of it flies along +z.
public static class Shots
{
    public static readonly Model Feather = new(model =>
    {
        using var level = model.At(0, 0, -0.52f, 90);
        model.Add(
            Make.Slab(Make.Soft(2, -0.02f, -0.08f, 0.02f, -0.08f, 0.23f, 0.50f, 0.11f, 0.82f, -0.11f, 0.82f, -0.23f, 0.50f), 0.07f, 0.02f)
                .Fade("#12A89C", "#4FF0DC", 0, 0.6f, 0.8f, 0.8f),
            Make.Slab(Make.Oval(0.12f, 0.16f, 0, 10, 0, 0.54f), 0.10f, 0.02f).Paint("#FFB92E", 1).Look(0),
            Make.Slab(Make.Oval(0.065f, 0.09f, 0, 8, 0, 0.54f), 0.13f, 0.02f).Paint("#FFFBE0", 1).Look(0));
    });

    public static readonly Model Ember = new(model => model.Add(Drop("#F2452F", "#FFE27A").Scale(2, 2, 1.6f)));

    public static readonly Model Wine = new(model => model.Add(
        Drop("#8E1038", "#FF4A62").Scale(1.6f, 1.6f, 1.4f),
        Make.Ball(0.05f, 0.03f, 0.08f, 6, 4).Move(-0.05f, 0.185f, 0.04f).Paint("#FFE9E0", 1).Look(0)));

    public static readonly Model Ball = new(model =>
    {
        using var larger = model.At(0, 0, 0, size: 1.35f);
        for (int slice = 0; slice < 6; slice++)
        {
            // Each stripe is a ball of its own that bulges out of the others.
            var (sin, cos) = MathF.SinCos(slice * MathF.Tau / 6);
            model.Add(Make.Ball(0.24f, 10, 7).Move(0, sin * 0.05f, cos * 0.05f).Paint(slice % 2 == 0 ? "#FF7DB4" : "#FFF0DC", 0.4f)
                .Look(1, 0.8f));
        }
        model.Add(Make.Tube(6, 1, (-0.2f, 0, 0, 0.075f), (0.2f, 0, 0, 0.075f)).Paint("#FFC940", 0.4f));
    });

    public static readonly Model Spell = new(model => model.Add(
        Make.Slab(Make.Star(4, 0.44f, 0.16f), 0.14f, 0.03f)
            .Paint(p => new Vector4(Vector3.Lerp(Sums.Rgb("#FFFFF0"), Sums.Rgb("#B8FF4A"), MathF.Min(1, p.Length() * 4)), 1)).Turn(90)));

    public static readonly Model Shard = new(model => model.Add(Make.Ball(1, 0.35f, 0.8f, 5, 4).Paint("#F1E4CB").Look(0.8f, 0.1f, 30)));

    static Shape Drop(string tail, string head) =>
        Make.Turned(head, 12, 0, 0.17f, 0.07f, 0.15f, 0.12f, 0.07f, 0.125f, -0.03f, 0.07f, -0.24f, 0, -0.46f)
            .Fade(tail, head, -0.35f, 0.12f, 1, 1).Sway(p => -p.Y * 0.12f).Turn(90).Look(1, 0);
}
