using Gorvash.Engine;
using Gorvash.Engine.World;

namespace Gorvash.MatchView;

/// Colours the floor of an aura. It clears towards the middle, or the hero would stand on its own colour.
sealed class AuraGround(Colour colour) : Visual
{
    const int Slices = 40;

    public override void Draw(Sketch sketch)
    {
        var middle = Node.Position with { Y = 0 };
        for (var slice = 0; slice < Slices; slice++)
        {
            var from = Paper.Way(slice * MathF.Tau / Slices) * Size;
            var to = Paper.Way((slice + 1) * MathF.Tau / Slices) * Size;
            var inner = new Rung(middle + from * 0.25f, middle + to * 0.25f, colour.WithAlpha(0));
            sketch.Stains.AddBand(Band.Flat, inner, new Rung(middle + from, middle + to, colour));
        }
    }
}
