using Gorvash.Engine;
using Gorvash.Engine.World;
using static Gorvash.Look.Emitters;
using static Gorvash.Look.Palette;

namespace Gorvash.MatchView;

/// <summary>Vezevir sends out wisps. For its ultimate it lays a clock on the floor.</summary>
sealed class VezevirAttacks() : HeroAttacks("Vezevir")
{
    public override AttackLook[] Attacks { get; } =
    [
        PaperShot("VEZEVIR_WISP", 0.28f, Lime, Wisp, Scatter(Motif.Twinkle, Violet, 4, 3), Wake(Motif.Twinkle, Violet, 12, 0.2f)),
        Aura("VEZEVIR_HOUR", Dusk.WithAlpha(0.75f), () => new ClockDial()),
    ];

    public override TechniqueLook Basic { get; } = new() { Trigger = new(Gathering(Motif.Twinkle, Lime, 3, 0.09f) with { Size = 0.16f }) };

    public override TechniqueLook Ultimate { get; } = new()
    {
        Trigger = new(Closing(Violet, 0.25f), Gathering(Motif.Twinkle, Lime, 7, 0.25f)),
        Start = new(Wave(Lime, 1.1f), Light(Violet, 1.8f, 0.5f)),
        Perform = new(Rising(Motif.Twinkle, Lime, 7, 0.2f) with { Radius = (0.8f, 1), Orbit = 300, Lift = 0 }),
        Finish = new(Scatter(Motif.Twinkle, Lime, 12, 0.3f) with { Radius = 0.85f, Rise = (0.8f, 1.3f), Size = 0.08f }),
    };

    public override SampleShot Sample { get; } = new("VEZEVIR_WISP", 0.3f, 7, 5);

    static Colour Dusk => Colour.Rgb(0x4B2A9C);

    static Node Wisp() => Fireball(0.76f, Violet, (Motif.Twinkle, 0.38f, Lime, 0));

    /// <summary>The clock of Vezevir's ultimate: a dial on the floor. Its long hand turns fast, and its short one ticks.</summary>
    sealed class ClockDial : Figure
    {
        const int Hours = 12;

        public override void Draw(Sketch sketch)
        {
            for (var hour = 0; hour < Hours; hour++)
            {
                var outward = Paper.Way(hour * MathF.Tau / Hours);
                var shown = Paper.Popped(Age, hour * 0.02f, 0.15f) * PartSize;
                var at = Node.Position + outward * (Size * 0.84f);
                if (hour % 3 == 0) sketch.Lay(Motif.Twinkle, at, outward, 0.42f * shown, Lime);
                else sketch.Lay(Motif.Bead, at, outward, 0.27f * shown, Cream);
            }

            var beats = Age * 2.4f;
            var ticked = MathF.Floor(beats) + Paper.Popped(beats % 1, 0, 0.35f);
            DrawHand(sketch, 2 + ticked * MathF.Tau / Hours, 0.58f, Cream);
            DrawHand(sketch, Age * 4.2f, 0.78f, Lime);
        }

        void DrawHand(Sketch sketch, float turn, float share, Colour colour)
        {
            var half = Size * share / 2 * Paper.Popped(Age, 0, 0.25f);
            var breadth = 0.8f * PartSize;
            sketch.Lay(Motif.Needle, Node.Position + Paper.Way(turn) * half, Paper.Way(turn), breadth, colour, longer: half / breadth);
        }
    }
}
