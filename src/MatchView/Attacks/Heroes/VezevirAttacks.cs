using Gorvash.Engine;
using Gorvash.Engine.World;
using Gorvash.Look;

namespace Gorvash.MatchView;

/// Vezevir's hour: a dial on the floor, whose long hand races and whose short one ticks.
sealed class ClockDial : Figure
{
    const int Hours = 12;

    public override void Draw(Sketch sketch)
    {
        for (var hour = 0; hour < Hours; hour++)
        {
            var outward = Paper.Way(hour * MathF.Tau / Hours);
            var shown = Paper.Popped(Age, hour * 0.02f, 0.15f);
            var at = Node.Position + outward * (Size * 0.84f);
            if (hour % 3 == 0) sketch.Lay(Motif.Twinkle, at, outward, 0.42f * shown, Palette.Lime);
            else sketch.Lay(Motif.Bead, at, outward, 0.27f * shown, Palette.Cream);
        }

        var beats = Age * 2.4f;
        var ticked = MathF.Floor(beats) + Paper.Popped(beats % 1, 0, 0.35f);
        DrawHand(sketch, 2 + ticked * MathF.Tau / Hours, 0.58f, Palette.Cream);
        DrawHand(sketch, Age * 4.2f, 0.78f, Palette.Lime);
    }

    void DrawHand(Sketch sketch, float turn, float share, Colour colour)
    {
        var half = Size * share / 2 * Paper.Popped(Age, 0, 0.25f);
        sketch.Lay(Motif.Needle, Node.Position + Paper.Way(turn) * half, Paper.Way(turn), 0.8f, colour, longer: half / 0.8f);
    }
}
