using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Gorvash.Sim;

/// <summary>Creates attacks at intervals, until its entity is destroyed.</summary>
[FrameData(587)]
public partial struct AttackGenerator : IComponent
{
    /// <summary>Altered states given to every created attack.</summary>
    [AllocatedOnAdd] public FrameList<AlteredStateConfiguration> AlteredStates;
    /// <summary>Attack types given to every created attack.</summary>
    [AllocatedOnAdd] public FrameList<eAttackType> AttackTypes;
    /// <summary>Asset that computes the time between attacks.</summary>
    public AssetRef<AttackGeneratorIntervalCalculatorData> IntervalData;
    /// <summary>Asset that computes where each attack is placed.</summary>
    public AssetRef<AttackGeneratorPositionCalculatorData> PositionData;
    /// <summary>Prototype of the attack to create.</summary>
    public AssetRef<EntityPrototype> AttackToCreate;
    public EntityRef Self;
    /// <summary>The entity credited with the created attacks.</summary>
    public EntityRef Source;
    /// <summary>Seconds before one created attack can hit the same entity again.</summary>
    public FP Cooldown;
    /// <summary>Damage of each created attack.</summary>
    public FP Damage;
    /// <summary>Lifetime of each created attack, in seconds. With 0, the prototype's own applies.</summary>
    public FP Duration;
    /// <summary>Passed to `IntervalData` as the interval's multiplier. Without that asset, the seconds between attacks.</summary>
    public FP IntervalParameter;
    /// <summary>Largest distance from the source at which an attack is placed.</summary>
    public FP SpawnMaxRange;
    /// <summary>Size given to every created attack.</summary>
    public FPVector2 Extents;
    /// <summary>Countdown to the next attack.</summary>
    public Timer Timer;

    public void Initialize(Frame frame, EntityRef source) => Source = source;

    /// <summary>
    /// Copies the configuration and restarts the timer. A list at `default` is ignored; an empty array clears the old one.
    /// </summary>
    public void SetData(Frame frame, in AttackConfiguration configuration, FP intervalParameter, FP duration, FP spawnMaxRange)
    {
        Damage = configuration.Damage;
        Extents = configuration.Extents;
        Cooldown = configuration.AreaCooldown;
        if (IsGiven(configuration.AttackTypes)) Attack.Refill(frame, ref AttackTypes, configuration.AttackTypes);
        if (IsGiven(configuration.AlteredStates)) Attack.Refill(frame, ref AlteredStates, configuration.AlteredStates);
        IntervalParameter = intervalParameter;
        Duration = duration;
        SpawnMaxRange = spawnMaxRange;
        RestartTimer(frame);
    }

    public void Update(Frame frame)
    {
        Timer.Tick(frame);
        if (!Timer.HasFinished || frame.Find(PositionData)?.HasPlace(frame, Source, SpawnMaxRange) == false) return;

        CreateNewAttack(frame);
        RestartTimer(frame);
    }

    /// <summary>Sets up a generated attack. Unlike other attacks, it gets its data only after the creation signal and event.</summary>
    public static void ConfigureAttack(Frame frame, in AttackConfiguration configuration, EntityRef creator, EntityRef source,
        FPVector2 spawnPosition, EntityRef attackEntity, FP duration)
    {
        if (!frame.TryGet<Attack>(attackEntity, out var found)) return;

        AttackCreationHelpers.Announce(frame, attackEntity, source)?.OnCreate(frame, attackEntity, source, spawnPosition, FPVector2.Up);
        if (!frame.Exists(attackEntity)) return;

        ref var attack = ref found.Value;
        AttackCreationHelpers.SetAttack(frame, ref attack, source, creator, attack.Target, attack.TargetPosition, configuration);
        if (duration > 0) attack.StartLifetime(duration);
    }

    readonly void CreateNewAttack(Frame frame)
    {
        if (!frame.Has<Transform2D>(Source) || frame.Find(PositionData) is not { } place) return;

        var attackEntity = frame.CreateFor(Source, AttackToCreate);
        var configuration = new AttackConfiguration
        {
            Damage = Damage,
            Extents = Extents,
            AreaCooldown = Cooldown,
            AlteredStates = frame.Snapshot(AlteredStates),
            AttackTypes = frame.Snapshot(AttackTypes),
        };
        var position = place.CalculateSpawnPosition(frame, Source, SpawnMaxRange);
        ConfigureAttack(frame, configuration, Self, Source, position, attackEntity, Duration);
    }

    void RestartTimer(Frame frame) =>
        Timer.SetMaxTime(frame.Find(IntervalData)?.CalculateSpawnInterval(frame, Source, 2 * Extents.Y, IntervalParameter)
            ?? IntervalParameter);

    static bool IsGiven<T>(ReadOnlySpan<T> span) => !Unsafe.IsNullRef(ref MemoryMarshal.GetReference(span));
}

public sealed class AttackGeneratorSystem : GameplaySystem<AttackGenerator>
{
    protected override void Tick(Frame frame, EntityRef entity, ref AttackGenerator generator) => generator.Update(frame);
}

/// <summary>The attack generators a hero owns, by creating entity.</summary>
[FrameData(659)]
public partial struct CharacterAttackGenerators : IComponent
{
    /// <summary>Attack generator entity by the entity that created it.</summary>
    [AllocatedOnAdd] public FrameDictionary<EntityRef, EntityRef> AttackGenerators;

    /// <summary>Returns false if the creator already has a generator.</summary>
    public readonly bool Add(Frame frame, EntityRef creator, EntityRef generator) =>
        frame.Resolve(AttackGenerators).TryAdd(creator, generator);

    public readonly bool TryGet(Frame frame, EntityRef creator, out Ref<AttackGenerator> generator)
    {
        generator = default;
        return frame.Resolve(AttackGenerators).TryGet(creator, out var entity) && frame.TryGet(entity.Value, out generator);
    }

    /// <summary>Destroys the creator's generator.</summary>
    public readonly void Remove(Frame frame, EntityRef creator)
    {
        var generators = frame.Resolve(AttackGenerators);
        if (!generators.TryGet(creator, out var generator)) return;

        frame.Destroy(generator.Value);
        generators.Remove(creator);
    }
}
