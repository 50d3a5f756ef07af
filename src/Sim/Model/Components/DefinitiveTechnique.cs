namespace Gorvash.Sim;

/// A hero's definitive (ultimate) technique.
[FrameData(733)]
public partial struct DefinitiveTechnique : IComponent
{
    /// The technique is being performed.
    public bool IsTriggered;
    /// The technique waits for its animation before acting.
    public bool IsWaitingAnimationAttack;
    /// Entities the technique created.
    [AllocatedOnAdd] public FrameList<EntityRef> SpawnedHelpers;
    public EntityRef Self;
    /// The owning hero.
    public EntityRef Source;
    /// Time between two uses.
    public FP Cooldown;
    /// How long one use lasts.
    public FP TTL;
    /// Aim of the current use.
    public FPVector2 Direction;
    /// Countdown until the technique is ready.
    public Timer CooldownTimer;
    /// Countdown of the current use.
    public Timer TTLTimer;
    /// Countdown of the animation wait.
    public Timer WaitForAnimationTimer;
    /// Id of the definitive-technique data asset.
    public QStringUtf8_27 TechniqueDataId;
}
