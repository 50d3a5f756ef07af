namespace Gorvash.Lockstep;

/// A wall or other obstacle of a map. It never moves, but a match can switch it off.
public sealed class StaticCollider
{
    public string Name = "";
    public FPVector2 Position;
    public FP Rotation;
    public Shape2D Shape;
    public PhysicsLayer Layer;
}
