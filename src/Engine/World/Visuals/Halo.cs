namespace Gorvash.Engine.World;

/// A flat picture at its node that always looks at the camera: a soft light, unless told otherwise.
public sealed class Halo(float radius, Colour colour) : Visual
{
    public Motif Motif { get; init; } = Motif.Soft;

    /// 1 covers what is behind it, 0 only adds light.
    public float Solid { get; init; }

    /// How far it is drawn towards the camera, so that what it surrounds does not cut it. Negative puts it behind.
    public float Lift { get; init; }

    public override void Draw(Sketch sketch) => sketch.AddFacing(Motif, Node.Position, radius * Size, colour, Solid, lift: Lift);
}
