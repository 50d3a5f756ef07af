using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.World;
using static Gorvash.Look.Emitters;

namespace Gorvash.Look;

/// <summary>A blue-and-white jug with a ladle for a sling, and its ammunition stacked on its head.</summary>
static class Lobber
{
    const string China = "#DADCE6", Blue = "#46558E", Wood = "#8A6A4F", Clay = "#B8744C";

    static readonly Model Pot = new(model => model.Add(PotShape(0.3f).Move(0, -0.2f, 0)));

    public static readonly FoeToy Toy = new("Lobber", Build, Blue)
    {
        Number = 6, Height = 1.5f, Radius = 0.44f,
        Gait = new() { Stride = 0.85f, Step = 0.13f, Bounce = 0.02f, Roll = 11, Lean = -3, Wobble = 15, ArmSwing = 6 },
        Strike = Strike.Throw,
        End = foe => [foe.Thrown(5), Shards(4, 2.6f), foe.Bits(Motif.Disc, 5)],
        Blows =
        [
            new("LOBBER_POT",
                Wave(Palette.Cream, 1.1f), Puffs(Colour.Rgb(0xD9743F), 6, 3.4f, 0.32f), Shards(6, 2.4f),
                Star(Palette.Coral, 0.6f) with { Height = 0.3f }) { Missile = Pot, ReleaseHeight = 1.5f },
        ],
    };

    static void Build(ModelBuilder model)
    {
        model.WireLegs(0.17f, 0.25f, Blue, Blue);
        using var body = model.Body();
        var jug = Make.Lathe(16, new(0, 0.16f, Blue), new(0.25f, 0.17f, Blue), new(0.39f, 0.34f, Blue), new(0.405f, 0.4f, China),
            new(0.37f, 0.66f, China), new(0.24f, 0.86f, China), new(0.23f, 0.9f, Blue), new(0.3f, 1, Blue),
            new(0, 0.98f, Blue)).Look(1, 0.7f);
        model.Add(jug);
        model.EmberEyes(jug, 0.145f, 0.64f, 0.09f, -14);
        model.WireArm(-1, new Vector2(0.33f, 0.66f), new Vector3(0.5f, 0.38f, 0.05f), Blue).Dispose();
        using (model.WireArm(1, new Vector2(0.33f, 0.62f), new Vector3(0.58f, 0.75f, 0.05f), Blue))
        {
            model.Add(
                Make.Tube(6, 1, (0.56f, 0.55f, 0.16f, 0.035f), (0.66f, 1.32f, -0.3f, 0.035f)).Paint(Wood),
                Make.Ball(0.19f, 0.1f, 0.19f, 10, 5).Move(0.67f, 1.38f, -0.4f).Paint(Wood),
                PotShape(0.15f).Move(0.67f, 1.42f, -0.4f));
        }

        using var head = model.Head(new Stance(), 1);
        model.Add(PotShape(0.22f));
        using var top = model.Crest(0.3f);
        model.Add(PotShape(0.16f).Turn(0, 0, 12).Move(0, 0.3f, 0));
    }

    static Shape PotShape(float radius) => Make.Lathe(10, new(0, 0, Clay), new(0.6f, 0, "#A04A2A"), new(1, 0.6f, Clay),
        new(0.7f, 1.15f, Clay), new(0.85f, 1.4f, "#F1E4CB"), new(0.6f, 1.4f, "#F1E4CB"), new(0, 1, FoeParts.Ink)).Scale(radius);
}
