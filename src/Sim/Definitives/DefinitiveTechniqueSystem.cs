namespace Gorvash.Sim;

/// Ultimates cool down, start and finish.
public sealed class DefinitiveTechniqueSystem : GameplaySystem<DefinitiveTechnique>
{
    protected override void Tick(Frame frame, EntityRef entity, ref DefinitiveTechnique technique) => technique.Update(frame);
}
