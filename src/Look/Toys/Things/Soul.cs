using Gorvash.Engine.World;

namespace Gorvash.Look;

/// <summary>The soul that comes out of a broken foe: a small light with a face.</summary>
public static class Soul
{
    public static Model In(string colour) => new(model => Build(model, colour));

    static void Build(ModelBuilder model, string colour)
    {
        using var back = model.At(0, 0, 0, -34, 180);      // turns to the camera above, and leans back to show its face

        var flame = Make.Turned("#FFFFFF", 16, 0, -0.22f, 0.13f, -0.18f, 0.20f, -0.05f, 0.19f, 0.08f, 0.11f, 0.22f, 0.05f, 0.34f, 0, 0.44f)
            .Each(p => p.Y > 0 ? p with { X = p.X + p.Y * p.Y * 0.5f } : p)
            .Fade("#F2FFFF", colour, -0.12f, 0.34f, 0.8f, 0.9f)
            .Sway(p => (p.Y - 0.1f) * 0.15f)
            .Look(0.8f, 0);
        model.Add(flame);
        foreach (int side in Sums.Sides)
            model.Add(Make.Sticker(flame, Make.Oval(0.034f, 0.055f, 0, 8, side * 0.07f, -0.02f), 1, 0.01f, "#1B1233"));
    }
}
