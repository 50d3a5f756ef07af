namespace Gorvash.Engine.World;

/// Lights the floor and whatever stands near. The colour's alpha is its strength.
public sealed class Lamp(Colour colour, float reach) : Visual
{
    /// The share of its light that comes and goes, like a fire's.
    public float Flicker { get; init; }

    public override void Draw(Sketch sketch)
    {
        var at = Node.Position;
        float calm = Flicker == 0 ? 1 : 1 - Flicker * Sums.Noise(sketch.Time * 7, at.X + at.Z * 3);
        sketch.AddLamp(at, reach * Size, colour.WithAlpha(colour.A * calm));
    }
}
