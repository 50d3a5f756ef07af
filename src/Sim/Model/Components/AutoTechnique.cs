namespace Gorvash.Sim;

/// A hero's or enemy's automatic basic technique.
[FrameData(607)]
public partial struct AutoTechnique : IComponent
{
    /// Times the technique has triggered so far.
    public int AttackCounter;
    /// Attacks still to create in the current burst.
    public int MultipleAttackNumber;
    /// A burst of attacks is under way.
    public bool IsCreatingMultipleAttacks;
    /// The technique waits for its attack animation before creating the attack.
    public bool IsWaitingAnimationAttack;
    /// Altered states added to its attacks, by creator.
    [AllocatedOnAdd] public FrameList<AlteredStateModifier> AlteredStateModifiers;
    /// Attack types added to its attacks, by creator.
    [AllocatedOnAdd] public FrameList<AttackTypeModifier> AttackTypeModifiers;
    public EntityRef Self;
    /// The owning hero or enemy.
    public EntityRef Source;
    public EntityRef Target;
    /// Time between attacks.
    public FP Cooldown;
    /// Time between the attacks of a burst.
    public FP MultipleAttackCadence;
    /// Countdown to the next attack.
    public Timer CooldownTimer;
    /// Countdown to the next attack of a burst.
    public Timer MultipleAttackTimer;
    /// Countdown of the animation wait.
    public Timer WaitForAnimationTimer;
    /// Id of the auto-technique data asset.
    public QStringUtf8_27 TechniqueDataId;
}
