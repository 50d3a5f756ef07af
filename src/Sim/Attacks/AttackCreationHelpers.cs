namespace Gorvash.Sim;

/// <summary>
/// Creates attacks, and has one `Configure…` method for each kind. It sets the attack's data, raises the
/// creation signal and event, and starts the trajectory. Entities without an `Attack` component are ignored.
/// </summary>
public static class AttackCreationHelpers
{
    /// <summary>Returns `EntityRef.None` and logs an error if there is no such prototype.</summary>
    public static EntityRef CreateAttackFromEntityPrototypePath(Frame frame, string path, EntityRef source)
    {
        Span<byte> whole = stackalloc byte[256];
        if (System.Text.Unicode.Utf8.TryWrite(whole, $"Resources/DB/Attacks/{path}|EntityPrototype", out var length)
            && frame.StaticAssets.TryFind<EntityPrototype>(whole[..length], out var prototype))
            return frame.CreateFor(source, prototype);

        if (frame.IsVerified)
            Log.Error($"There is no attack prototype '{path}' below Resources/DB/Attacks. Check the technique that names it.");
        return EntityRef.None;
    }

    /// <summary>Returns the entity's position, or the origin if it has no transform.</summary>
    public static FPVector2 GetTargetPosition(Frame frame, EntityRef entity) =>
        frame.TryGet<Transform2D>(entity, out var transform) ? transform.Value.Position : default;

    public static void ConfigureRangedAttack(Frame frame, EntityRef attackEntity, EntityRef source, EntityRef creator, EntityRef spawnPoint,
        EntityRef target, in AttackConfiguration configuration, FP speed, FP distance)
    {
        if (!frame.TryGet<Attack>(attackEntity, out var attack)) return;

        SetAttack(frame, ref attack.Value, source, creator, target, GetTargetPosition(frame, target), configuration);
        frame.GetOrAdd<AttackTrajectoryInfo>(attackEntity) = new() { Target = target, Velocity = speed };
        attack.Value.StartLifetime(FlightTime(distance, speed));
        SetTrajectoryWithTarget(frame, attackEntity, Announce(frame, attackEntity, source), source, spawnPoint, target);
    }

    public static void ConfigureBallisticAttack(Frame frame, EntityRef attackEntity, EntityRef source, EntityRef creator,
        FPVector2 spawnPosition, FPVector2 targetPosition, in AttackConfiguration configuration, FP speed)
    {
        if (!frame.TryGet<Attack>(attackEntity, out var attack)) return;

        SetAttack(frame, ref attack.Value, source, creator, EntityRef.None, targetPosition, configuration);
        frame.GetOrAdd<AttackTrajectoryInfo>(attackEntity) = new() { Velocity = speed };
        attack.Value.StartLifetime(FlightTime(FPVector2.Distance(targetPosition, spawnPosition), speed));
        Announce(frame, attackEntity, source)?.OnCreate(frame, attackEntity, source, spawnPosition, targetPosition - spawnPosition);
    }

    public static void ConfigureGuidedAttack(Frame frame, EntityRef attackEntity, EntityRef source, EntityRef creator, EntityRef spawnPoint,
        EntityRef target, in AttackConfiguration configuration, FP ttl, FP acceleration, FP speed)
    {
        if (!frame.TryGet<Attack>(attackEntity, out var attack)) return;

        SetAttack(frame, ref attack.Value, source, creator, target, GetTargetPosition(frame, target), configuration);
        attack.Value.StartLifetime(ttl);
        frame.GetOrAdd<GuidedAttackTrajectoryInfo>(attackEntity) = new() { Target = target, Acceleration = acceleration, MaxSpeed = speed };
        SetTrajectoryWithoutTarget(frame, attackEntity, Announce(frame, attackEntity, source), source, spawnPoint);
    }

    /// <summary>Sets up a melee swing, which doesn't move. Its lifetime stays as the prototype set it.</summary>
    public static void ConfigureMeleeAttack(Frame frame, EntityRef attackEntity, EntityRef source, EntityRef creator, EntityRef spawnPoint,
        EntityRef target, in AttackConfiguration configuration)
    {
        if (!frame.TryGet<Attack>(attackEntity, out var attack)) return;

        SetAttack(frame, ref attack.Value, source, creator, target, GetTargetPosition(frame, target), configuration);
        frame.GetOrAdd<AttackTrajectoryInfo>(attackEntity) = new() { Target = target };
        SetTrajectoryWithTarget(frame, attackEntity, Announce(frame, attackEntity, source), source, spawnPoint, target);
    }

    public static void ConfigureAreaAttack(Frame frame, EntityRef attackEntity, EntityRef source, EntityRef creator, EntityRef spawnPoint,
        in AttackConfiguration configuration) =>
        ConfigureAuraAttack(frame, attackEntity, source, creator, spawnPoint, doCopyMovement: false, configuration, duration: 0);

    /// <summary>Sets up an aura. With a `duration` of 0 it lasts as long as its source exists.</summary>
    public static void ConfigureAuraAttack(Frame frame, EntityRef attackEntity, EntityRef source, EntityRef creator, EntityRef spawnPoint,
        bool doCopyMovement, in AttackConfiguration configuration, FP duration)
    {
        if (!frame.TryGet<Attack>(attackEntity, out var attack)) return;

        SetAttack(frame, ref attack.Value, source, creator, EntityRef.None, GetTargetPosition(frame, spawnPoint), configuration);
        if (duration > 0) attack.Value.StartLifetime(duration);
        if (doCopyMovement && frame.TryGet<CopyMovement>(attackEntity, out var follower)) follower.Value.Initialize(frame, source);
        SetTrajectoryWithoutTarget(frame, attackEntity, Announce(frame, attackEntity, source), source, spawnPoint);
    }

    /// <summary>Sets up the attack of an enemy that hurts by touch. The enemy's own entity is the attack.</summary>
    public static void ConfigureEnemyAttack(Frame frame, EntityRef attackEntity, EntityRef source, in AttackConfiguration configuration)
    {
        if (!frame.TryGet<Attack>(attackEntity, out var attack)) return;

        SetAttack(frame, ref attack.Value, source, source, EntityRef.None, GetTargetPosition(frame, source), configuration);
        frame.Find(attack.Value.AttackData)?.OnCreate(frame, attackEntity, source);
    }

    public static void SetAttack(Frame frame, ref Attack attack, EntityRef source, EntityRef creator, EntityRef target,
        FPVector2 targetPosition, in AttackConfiguration configuration)
    {
        attack.Initialize(frame);
        attack.Creator = creator;
        attack.Source = source;
        attack.Target = target;
        attack.TargetPosition = targetPosition;
        attack.SetData(frame, configuration);
    }

    /// <summary>Raises the creation signal and event. Returns the trajectory, or null if a receiver has destroyed the attack.</summary>
    internal static AttackTrajectoryData? Announce(Frame frame, EntityRef attackEntity, EntityRef source)
    {
        if (frame.Find(frame.Get<Attack>(attackEntity).AttackData) is not { } data) return null;

        data.OnCreate(frame, attackEntity, source);
        return frame.Exists(attackEntity) ? frame.Find(data.Trajectory) : null;
    }

    /// <summary>Aims the attack at the target. Without one, it flies in the direction that the spawn point faces.</summary>
    static void SetTrajectoryWithTarget(Frame frame, EntityRef attackEntity, AttackTrajectoryData? trajectory, EntityRef source,
        EntityRef spawnPoint, EntityRef target)
    {
        var spawn = frame.TryGet<Transform2D>(spawnPoint, out var transform) ? transform.Value : default;
        if (frame.Exists(target)) trajectory?.OnCreate(frame, attackEntity, source, spawn.Position, target);
        else trajectory?.OnCreate(frame, attackEntity, source, spawn.Position, spawn.Up);
    }

    static void SetTrajectoryWithoutTarget(Frame frame, EntityRef attackEntity, AttackTrajectoryData? trajectory, EntityRef source,
        EntityRef spawnPoint) => trajectory?.OnCreate(frame, attackEntity, source, GetTargetPosition(frame, spawnPoint), FPVector2.Up);

    /// <summary>Returns a flight's lifetime in seconds. It is above 0 even for a distance of 0, because 0 means forever.</summary>
    static FP FlightTime(FP distance, FP speed) => speed == 0 ? 0 : FPMath.Max(FP.Epsilon, distance / speed);
}
