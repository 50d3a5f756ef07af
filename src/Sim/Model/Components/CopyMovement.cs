namespace Gorvash.Sim;

/// An entity that takes another entity's position every tick.
[FrameData(727)]
public partial struct CopyMovement : IComponent
{
    /// Rotation is copied too.
    public bool updateRotation;
    /// The following entity.
    public EntityRef self;
    /// The followed entity.
    public EntityRef target;
    /// Authored with the prototype; the rules do not apply it.
    public FPVector2 offset;
}
