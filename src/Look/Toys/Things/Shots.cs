using Gorvash.Engine.World;

namespace Gorvash.Look;

/// Small solid things that fly through the arena.
public static class Shots
{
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

    public static readonly Model Shard = new(model => model.Add(Make.Ball(1, 0.35f, 0.8f, 5, 4).Paint("#F1E4CB").Look(0.8f, 0.1f, 30)));
}
