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

    public void Initialize(Frame frame, EntityRef followed) => target = followed;

    /// A follower whose target is gone stays where it is.
    public readonly void Update(Frame frame)
    {
        if (!frame.TryGet<Transform2D>(target, out var followed) || !frame.TryGet<Transform2D>(self, out var own)) return;

        own.Value.Position = followed.Value.Position;
        if (updateRotation) own.Value.Rotation = followed.Value.Rotation;
    }
}

/// Followers take their target's place, after everybody has moved.
public sealed class CopyMovementSystem : GameplaySystem<CopyMovement>
{
    protected override void Tick(Frame frame, EntityRef entity, ref CopyMovement follower) => follower.Update(frame);
}
