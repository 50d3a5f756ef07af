namespace Gorvash.Sim;

public sealed class TechniqueSystem : GameplaySystem<AutoTechnique>
{
    protected override void Tick(Frame frame, EntityRef entity, ref AutoTechnique technique) => technique.Update(frame);
}
