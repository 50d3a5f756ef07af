using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.World;
using Gorvash.Look;

namespace Gorvash.MatchView;

/// Zovodo's thirst: wine that spirals in from the rim and up into its cup, with bats keeping watch.
sealed class Whirlpool : Figure
{
    const int Streams = 5, DropsAStream = 4, Bats = 5;

    public override void Draw(Sketch sketch)
    {
        var reach = Size * Paper.Popped(Age, 0, 0.25f);
        for (var stream = 0; stream < Streams; stream++)
        for (var drop = 0; drop < DropsAStream; drop++)
        {
            var come = (Age * 0.8f + (drop + stream * 0.4f) / DropsAStream) % 1;
            var at = OnStream(stream, come, reach);
            var radius = 0.44f * Sums.Smooth(0, 0.15f, come) * (1 - 0.6f * come * come);
            sketch.Point(Motif.Bead, at, OnStream(stream, come + 0.02f, reach) - at, radius, Palette.Blood, longer: 1.2f);
        }

        for (var bat = 0; bat < Bats; bat++)
        {
            var beat = MathF.Sin(Age * 22 + bat * 2);
            var at = Node.Position + Paper.Way(bat * MathF.Tau / Bats - Age * 1.5f) * reach + Vector3.UnitY * (0.7f + 0.08f * beat);
            sketch.AddFacing(Motif.Bat, at, 0.6f, Palette.Wine, solid: 1, turn: 0.15f * beat, longer: 0.85f + 0.2f * beat);
        }
    }

    Vector3 OnStream(int stream, float come, float reach) =>
        Node.Position + Paper.Way(stream * MathF.Tau / Streams + come * 2.2f + Age * 0.6f) * (reach * 0.94f * (1 - come))
        + Vector3.UnitY * (0.3f + 2.2f * come * come * come);
}
