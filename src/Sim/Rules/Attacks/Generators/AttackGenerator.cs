/*
 * Creates an attack each time its timer runs out. Initialize and SetData must come first, since
 * they supply the source, the values for the attacks and the first interval. Update then ticks the
 * timer, has CreateNewAttack make and place an entity, and starts the next interval.
 * ConfigureAttack is static, so it can also set up an attack without a generator.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Gorvash.Sim;

public partial struct AttackGenerator
{
    public void Initialize(Frame frame, EntityRef source) => Source = source;

    /// A list that the configuration leaves at `default` stays as it is; an empty array empties it.
    public void SetData(Frame frame, in AttackConfiguration configuration, FP intervalParameter, FP duration, FP spawnMaxRange)
    {
        (Damage, Extents, Cooldown) = (configuration.Damage, configuration.Extents, configuration.AreaCooldown);
        if (IsGiven(configuration.AttackTypes)) Attack.Refill(frame, ref AttackTypes, configuration.AttackTypes);
        if (IsGiven(configuration.AlteredStates)) Attack.Refill(frame, ref AlteredStates, configuration.AlteredStates);
        (IntervalParameter, Duration, SpawnMaxRange) = (intervalParameter, duration, spawnMaxRange);
        // Comes last because the interval depends on the Extents and IntervalParameter set above.
        RestartTimer(frame);
    }

    public void Update(Frame frame)
    {
        Timer.Tick(frame);
        if (!Timer.HasFinished) return;

        CreateNewAttack(frame);
        // Runs even if no attack was made, so the next try comes a full interval later.
        RestartTimer(frame);
    }

    /// Unlike every other attack, a generated one is announced before it is filled in.
    public static void ConfigureAttack(Frame frame, in AttackConfiguration configuration, EntityRef creator, EntityRef source,
        FPVector2 spawnPosition, EntityRef attackEntity, FP duration)
    {
        if (!frame.TryGet<Attack>(attackEntity, out var found)) return;

        AttackCreationHelpers.Announce(frame, attackEntity, source)?.OnCreate(frame, attackEntity, source, spawnPosition, FPVector2.Up);
        // OnCreate can destroy the entity, and then there is nothing left to fill in.
        if (!frame.Exists(attackEntity)) return;

        ref var attack = ref found.Value;
        AttackCreationHelpers.SetAttack(frame, ref attack, source, creator, attack.Target, attack.TargetPosition, configuration);
        // At 0 or less, no lifetime is started here.
        if (duration > 0) attack.StartLifetime(duration);
    }

    readonly void CreateNewAttack(Frame frame)
    {
        // Checked before Create, so that no unconfigured entity is left behind.
        if (!frame.Has<Transform2D>(Source) || frame.Find(PositionData) is not { } place) return;

        var attackEntity = frame.Create(AttackToCreate);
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

    /// <summary>
    /// The calculator gets twice Extents.Y, so 1.5 is passed as 3. Without a calculator,
    /// IntervalParameter itself is the interval.
    /// </summary>
    void RestartTimer(Frame frame) =>
        Timer.SetMaxTime(frame.Find(IntervalData)?.CalculateSpawnInterval(frame, Source, 2 * Extents.Y, IntervalParameter)
            ?? IntervalParameter);

    /// <summary>
    /// Length is 0 for both a default span and an empty array; only the default one has a null
    /// reference.
    /// </summary>
    static bool IsGiven<T>(ReadOnlySpan<T> span) => !Unsafe.IsNullRef(ref MemoryMarshal.GetReference(span));
}
