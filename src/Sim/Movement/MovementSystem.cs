namespace Gorvash.Sim;

/// Runs down the stop windows. The moving itself is done earlier in the tick, by whoever steers.
public sealed class MovementSystem : GameplaySystem<Movement>
{
    protected override void Tick(Frame frame, EntityRef entity, ref Movement movement) => movement.Update(frame, entity);
}
