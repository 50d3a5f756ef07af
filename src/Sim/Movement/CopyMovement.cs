namespace Gorvash.Sim;

/// <summary>An entity that takes another entity's position every tick.</summary>
[FrameData(727)]
public partial struct CopyMovement : IComponent
{
    /// <summary>Rotation is copied too.</summary>
    public bool updateRotation;
    /// <summary>The entity that is moved.</summary>
    public EntityRef self;
    /// <summary>The entity whose position is copied.</summary>
    public EntityRef target;
    /// <summary>Authored with the prototype; the rules do not apply it.</summary>
    public FPVector2 offset;

    public void Initialize(Frame frame, EntityRef followed) => target = followed;

    /// <summary>A follower whose target is gone stays where it is.</summary>
    public readonly void Update(Frame frame)
    {
        if (!frame.TryGet<Transform2D>(target, out var followed) || !frame.TryGet<Transform2D>(self, out var own)) return;

        own.Value.Position = followed.Value.Position;
        if (updateRotation) own.Value.Rotation = followed.Value.Rotation;
    }
}

/// <summary>Moves each follower to its target's position, after everything else has moved.</summary>
public sealed class CopyMovementSystem : GameplaySystem<CopyMovement>
{
    protected override void Tick(Frame frame, EntityRef entity, ref CopyMovement follower) => follower.Update(frame);
}
