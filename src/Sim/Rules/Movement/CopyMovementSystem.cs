namespace Gorvash.Sim;

/// Followers take their target's place, after everybody has moved.
public sealed class CopyMovementSystem : GameplaySystem<CopyMovement>
{
    protected override void Tick(Frame frame, EntityRef entity, ref CopyMovement follower) => follower.Update(frame);
}
