using Gorvash.Engine;
using Gorvash.Engine.World;
using static Gorvash.Look.Emitters;
using static Gorvash.Look.Palette;

namespace Gorvash.MatchView;

/// <summary>Ridadez blows a wide, cold gust. For its ultimate, icicles shoot out of the floor.</summary>
sealed class RidadezAttacks() : HeroAttacks("Ridadez")
{
    public override AttackLook[] Attacks { get; } =
    [
        PaperShot("RIDADEZ_GUST", 0.7f, Ice, () => Gust(Frost), Scatter(Motif.Flake, Ice, 4, 3),
            Wake(Motif.Flake, Ice, 16, 0.2f) with { Radius = (0.2f, 0.7f) }),
        PaperShot("SKIN_RIDADEZ_POPCORN.RIDADEZ_GUST", 0.7f, Gold, () => Gust(Colour.Lerp(Gold, Cream, .6f)),
            Scatter(Motif.Puff, Cream, 6, 4),
            Wake(Motif.Puff, Cream, 26, 0.26f) with { Radius = (0.1f, 0.6f) }) with { Stock = 0 },
        new("RIDADEZ_FROST", AttackLook.Unseen) { Impact = [Scatter(Motif.Icicle, Frost, 3, 3)], Stock = 1 },
    ];

    public override TechniqueLook Basic { get; } = new() { Trigger = new(Gathering(Motif.Flake, Ice, 3, 0.09f) with { Size = 0.17f }) };

    public override TechniqueLook Ultimate { get; } = new()
    {
        Trigger = new(
            Closing(Ice, 0.55f), Gathering(Motif.Flake, Ice, 8, 0.3f),
            Gathering(Motif.Gust, Frost, 6, 0.3f) with { Delay = 0.22f }),
        Start = new(
            Floored(Motif.Splat, Ice.WithAlpha(0.6f), 1.15f, FrostBloom.Seconds), Wave(Cream, 1.15f, 0.25f), Light(Sky, 1.6f, 0.6f),
            Scatter(Motif.Flake, Ice, 18, 1.6f) with { Radius = 0.3f, Rise = (0.6f, 1.2f), Gravity = 6, Size = 0.07f })
        {
            Figure = () => new FrostBloom(),
        },
        Perform = new(Underfoot(Motif.Soft, Ice.WithAlpha(0.35f), 3.8f), Snow),
        PerformStays = true,
    };

    public override SampleShot Sample { get; } = new("RIDADEZ_GUST", 0.6f, 8, 5);

    /// <summary>Snow that falls where the ultimate struck, for as long as those that it hit are slowed.</summary>
    static Emitter Snow => new()
    {
        Rate = 34, Life = 1.1f, Radius = (0, 3.5f), Height = (1.8f, 2.4f), Rise = (-1.9f, -1.5f), Speed = (-0.3f, 0.3f),
        Motif = Motif.Flake, Size = (0.16f, 0.28f), Growth = Swell, Colours = Ice, Spin = (-90, 90),
    };

    static Node Gust(Colour colour) => Head(new(Motif.Gust, 0.92f, colour) { Behind = 0.15f, Flutter = 0.04f });

    /// <summary>The icicles of Ridadez's ultimate: rings that shoot up one after the other, stand for a moment, and sink.</summary>
    sealed class FrostBloom : Figure
    {
        public const float Seconds = 1.2f;

        static readonly (float Distance, int Count, float Size)[] Rings = [(0.42f, 7, 0.4f), (0.68f, 12, 0.52f), (0.95f, 22, 0.72f)];

        public override void Draw(Sketch sketch)
        {
            var left = 1 - Sums.Smooth(Seconds - 0.4f, Seconds, Age);

            // Draws from back to front, since paper shapes have no depth that would sort them.
            foreach (var isFar in (ReadOnlySpan<bool>)[true, false])
                for (var i = 0; i < Rings.Length; i++)
                {
                    var ring = isFar ? Rings.Length - 1 - i : i;
                    DrawHalf(sketch, ring, isFar, Paper.Popped(Age, ring * 0.05f, 0.14f) * left);
                }
        }

        void DrawHalf(Sketch sketch, int ring, bool isFar, float grown)
        {
            var (distance, count, size) = Rings[ring];
            for (var i = 0; i < count; i++)
            {
                var outward = Paper.Way((i + ring * 0.37f) * MathF.Tau / count);
                if (outward.Z > 0 != isFar) continue;

                var radius = size * grown * (0.7f + 0.6f * Sums.Noise(i * 3.1f, ring));
                var way = sketch.Lens.Up + sketch.Lens.Right * (outward.X * 0.45f);
                var foot = Node.Position + outward * (distance * Size);
                sketch.Point(Motif.Icicle, foot + way * radius * 0.8f, way, radius, Frost, lift: 0.3f);
            }
        }
    }
}
