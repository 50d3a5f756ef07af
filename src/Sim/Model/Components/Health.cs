namespace Gorvash.Sim;

/// Whether an entity is defeated and who damaged it last.
[FrameData(811)]
public partial struct Health : IComponent
{
    /// The entity is defeated.
    public bool IsDead;
    /// Entity that dealt the last damage.
    public EntityRef sourceOfLastDamage;
}
