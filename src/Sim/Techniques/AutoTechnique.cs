namespace Gorvash.Sim;

/// <summary>
/// A hero's basic attack. `Trigger` starts the cooldown and the wind-up. Then come the attack and possibly a burst of more.
/// </summary>
[FrameData(607)]
public partial struct AutoTechnique : IComponent
{
    /// <summary>Times the technique has triggered so far.</summary>
    public int AttackCounter;
    /// <summary>Attacks still to create in the current burst.</summary>
    public int MultipleAttackNumber;
    /// <summary>A burst of attacks is under way.</summary>
    public bool IsCreatingMultipleAttacks;
    /// <summary>The technique waits for its attack animation before creating the attack.</summary>
    public bool IsWaitingAnimationAttack;
    /// <summary>Altered states added to its attacks, by creator.</summary>
    [AllocatedOnAdd] public FrameList<AlteredStateModifier> AlteredStateModifiers;
    /// <summary>Attack types added to its attacks, by creator.</summary>
    [AllocatedOnAdd] public FrameList<AttackTypeModifier> AttackTypeModifiers;
    public EntityRef Self;
    /// <summary>The owning hero or enemy.</summary>
    public EntityRef Source;
    public EntityRef Target;
    /// <summary>Time between attacks.</summary>
    public FP Cooldown;
    /// <summary>Time between the attacks of a burst.</summary>
    public FP MultipleAttackCadence;
    /// <summary>Countdown to the next attack.</summary>
    public Timer CooldownTimer;
    /// <summary>Countdown to the next attack of a burst.</summary>
    public Timer MultipleAttackTimer;
    /// <summary>Countdown of the animation wait.</summary>
    public Timer WaitForAnimationTimer;
    /// <summary>Id of the auto-technique data asset.</summary>
    public QStringUtf8_27 TechniqueDataId;

    public void Initialize(Frame frame) => AddAttackType(frame, eAttackType.Normal, EntityRef.None);

    /// <summary>Starts an attack and the cooldown. Drops a wind-up or burst that is still running.</summary>
    public void Trigger(Frame frame, EntityRef source, EntityRef target)
    {
        Clear();
        AttackCounter++;
        (Source, Target) = (source, target);
        Cooldown = StatsHelper.GetCurrentValueWithModifiers(frame, source, EStatType.AutoAttackCooldown);
        CooldownTimer.SetMaxTime(Cooldown);
        frame.Events.AutoTechniqueTrigger(Self, source, AttackCounter);

        if (Data(frame) is { delayAnimation: var delay } && delay > 0)
        {
            WaitForAnimationTimer.SetMaxTime(delay);
            IsWaitingAnimationAttack = true;
        }
        else
        {
            Perform(frame);
        }
    }

    public void Update(Frame frame)
    {
        CooldownTimer.Tick(frame);
        if (IsWaitingAnimationAttack) TickAnimationDelay(frame);
        if (IsCreatingMultipleAttacks) TickMultipleAttacks(frame);
    }

    public void Clear()
    {
        Source = Target = EntityRef.None;
        IsWaitingAnimationAttack = IsCreatingMultipleAttacks = false;
        WaitForAnimationTimer.Reset();
        MultipleAttackTimer.Reset();
    }

    /// <summary>Returns how many attacks of a burst fit into the cooldown.</summary>
    public static int ClampAttackMultiplierWithCooldown(int multipleAttackNumber, FP multipleAttackCadence, FP cooldown) =>
        multipleAttackCadence <= 0 || multipleAttackCadence * multipleAttackNumber < cooldown
            ? multipleAttackNumber
            : (cooldown / multipleAttackCadence).AsInt;

    void TickAnimationDelay(Frame frame)
    {
        WaitForAnimationTimer.Tick(frame);
        if (!WaitForAnimationTimer.HasFinished) return;

        Perform(frame);
        IsWaitingAnimationAttack = false;
        WaitForAnimationTimer.Reset();
    }

    void TickMultipleAttacks(Frame frame)
    {
        MultipleAttackTimer.Tick(frame);
        if (!MultipleAttackTimer.HasFinished) return;

        Data(frame)?.CreateAttack(frame, this);
        IsCreatingMultipleAttacks = --MultipleAttackNumber > 0;
        MultipleAttackTimer.SetMaxTime(MultipleAttackCadence);
    }

    void Perform(Frame frame)
    {
        // The hero may have been defeated during the wind-up.
        if (!frame.Has<Stats>(Source)) return;

        MultipleAttackNumber = StatsHelper.GetCurrentValueWithModifiers(frame, Source, EStatType.AutoAttackMultiplier).AsInt;
        frame.Events.AutoTechniquePerform(Self, Source);
        Data(frame)?.CreateAttack(frame, this);
        if (--MultipleAttackNumber < 1 || CharacterCommonData.Of(frame) is not { } limits) return;

        MultipleAttackCadence = limits.MultipleAttackCadence;
        MultipleAttackNumber = ClampAttackMultiplierWithCooldown(MultipleAttackNumber, MultipleAttackCadence, Cooldown);
        MultipleAttackTimer.SetMaxTime(MultipleAttackCadence);
        IsCreatingMultipleAttacks = true;
    }

    readonly AutoTechniqueData? Data(Frame frame) => frame.FindDynamic<AutoTechniqueData>(TechniqueDataId);
}

public sealed class TechniqueSystem : GameplaySystem<AutoTechnique>
{
    protected override void Tick(Frame frame, EntityRef entity, ref AutoTechnique technique) => technique.Update(frame);
}

public interface ISignalOnAutoTechniqueStart : ISignal
{
    void OnAutoTechniqueStart(Frame frame, EntityRef source, EntityRef technique, EntityRef target);
}

[Event(38)]
public readonly partial record struct EventAutoTechniqueTrigger(EntityRef technique, EntityRef character, int AttackCounter);

[Event(39)]
public readonly partial record struct EventAutoTechniquePerform(EntityRef technique, EntityRef character);
