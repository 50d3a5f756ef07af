using System.Numerics;
using Gorvash.Engine.World;

namespace Gorvash.MatchView;

/// <summary>Builds objects beside and on the water. Each stands on the origin.</summary>
static class Waterside
{
    const string Stone = "#9AA0B4", Shade = "#565C78", Glow = "#FFD27A";

    /// <summary>A stone lantern. Its roof is small, so that the light can be seen from above.</summary>
    public static void Lantern(ModelBuilder model, float r)
    {
        model.Add(
            Make.Turned(Stone, 12, r, -0.05f, r, 0.18f, r * 0.6f, 0.26f, r * 0.5f, 0.4f, r * 0.8f, 0.48f, r * 0.8f, 0.55f, 0, 0.55f)
                .Fade(Shade, Stone, 0, 0.5f).Look(1, 0.05f, 25),
            Make.Ball(r * 0.64f, 0.3f, r * 0.64f, 10, 6, power: 2.6f).Move(0, 0.8f, 0).Fade("#FF8A2A", "#FFD050", 0.55f, 0.95f, 1, 1),
            Make.Turned("#443F7C", 6, 0, 1.05f, r * 0.68f, 1.05f, r * 0.66f, 1.11f, r * 0.2f, 1.26f, 0, 1.28f).Look(1, 0.2f, 25),
            Make.Ball(0.09f, 8, 5).Move(0, 1.33f, 0).Paint("#E0A02E"));
        model.AddHalo(0, 0.8f, 0, 1.1f, "#FF9A40", 0.16f);
    }

    public static Shape Boulder(Random random, float r) => Props.Rock(random, r).Fade(Shade, Stone, -r * 0.4f, r * 0.6f);

    public static void Lotus(ModelBuilder model, Random random)
    {
        var (heart, tip) = random.Next(2) == 0 ? ("#D8709C", "#FFD8E8") : ("#9C8CE0", "#F0ECFF");
        model.Add(
            Make.Turned("#4E8C70", 12, 0.6f, 0, 0.62f, 0.05f, 0, 0.04f).Look(0.7f, 0.2f),
            Make.Ball(0.11f, 7, 4).Move(0, 0.2f, 0).Paint(Glow, 1).Look(0, 0));
        for (int k = 0; k < 7; k++)
            model.Add(Make.Flame(0.14f, 0.5f, heart, tip, 0.3f, 0.7f, 5).Turn(55).Turn(0, k * 360f / 7).Move(0, 0.08f, 0).Look(0.6f, 0));
    }

    /// <summary>Paper round a candle, on a little raft.</summary>
    public static void FloatingLamp(ModelBuilder model, Random random)
    {
        float turn = random.Next(90);
        model.Add(
            Make.Box(0.62f, 0.1f, 0.62f, 0.03f, 1).Turn(0, turn).Move(0, 0.04f, 0).Paint("#6B4B3A").Sway(_ => 0.1f),
            Make.Box(0.42f, 0.44f, 0.42f, 0.05f, 1).Turn(0, turn).Move(0, 0.3f, 0).Fade("#FF8A40", "#FFE8A8", 0.1f, 0.55f, 1, 1));
        model.AddHalo(0, 0.3f, 0, 1.1f, Glow, 0.3f);
    }

    /// <summary>A small rowing boat with a light in its bow.</summary>
    public static void Boat(ModelBuilder model, Random random)
    {
        using var adrift = model.At(0, 0, 0, turnY: random.Wobble(100));
        model.Add(
            Make.Lathe(10, new(0.3f, -0.05f, "#5A3E44"), new(0.52f, 0.34f, "#A8704E"), new(0.43f, 0.34f, "#D8B080"),
                new(0.3f, 0.08f, "#7A5238"), new(0, 0.08f, "#8A6040")).Scale(2.3f, 1, 1).Sway(_ => 0.06f).Look(1, 0.1f, 30),
            Make.Box(0.26f, 0.06f, 0.8f, 0.02f, 1).Move(-0.25f, 0.27f, 0).Paint("#D8B080").Sway(_ => 0.06f),
            Make.Ball(0.17f, 8, 5).Fade("#FF8A40", "#FFE8A8", -0.15f, 0.15f, 1, 1).Move(0.62f, 0.42f, 0));
        model.AddHalo(0.62f, 0.42f, 0, 1.1f, Glow, 0.3f);
    }

    /// <summary>A carp that sleeps under the surface. It is built as a part of the floor.</summary>
    public static void Carp(ModelBuilder model, Random random, Vector2 at)
    {
        var (body, patch) = random.Next(2) == 0 ? ("#E8A078", "#E8E0E8") : ("#C8CCE8", "#E89068");
        using var place = model.At(at.X, 0, at.Y, turnY: random.Next(360));
        model.Add(
            Paving.Inlay(Make.Soft(1, -0.26f, 0, -0.6f, 0.26f, -0.5f, 0.04f, -0.62f, -0.14f), 0.05f, patch),
            Paving.Inlay(Make.Oval(0.07f, 0.25f, 0, 10, 0.12f), 0.05f, patch),
            Paving.Inlay(Make.Oval(0.4f, 0.14f), 0.07f, body),
            Paving.Inlay(Make.Oval(0.12f, 0.08f, 20, 10, 0.1f), 0.09f, patch));
    }

    public static void Tree(ModelBuilder model, Random random)
    {
        var (low, high) = random.Next(3) == 0 ? ("#8A5090", "#F0B8D8") : ("#24444C", "#548C80");
        Greenery.Tree(model, random, random.Between(1.5f, 2), low, high);
    }
}
