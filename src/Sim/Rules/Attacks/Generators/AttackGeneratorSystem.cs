/*
 * Forwards the tick to each generator, which keeps its own timer.
 */
namespace Gorvash.Sim;

public sealed class AttackGeneratorSystem : GameplaySystem<AttackGenerator>
{
    protected override void Tick(Frame frame, EntityRef entity, ref AttackGenerator generator) => generator.Update(frame);
}
