namespace Gorvash.Sim;

/// Links an attack-capable entity to its auto technique.
[FrameData(601)]
public partial struct AutoAttack : IComponent
{
    /// The attacking entity.
    public EntityRef Source;
    /// Its auto-technique entity.
    public EntityRef Technique;
}
