namespace Gorvash.Sim;

/// <summary>
/// Creates attacks and sets up each kind: it fills the attack in, announces it, and puts it on its way.
/// An entity that is no attack is left alone.
/// </summary>
public static class AttackCreationHelpers
{
    /// <summary>None when there is no such prototype.</summary>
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

    /// <summary>The origin for an entity without a transform.</summary>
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

    /// <summary>A swing stands still, and keeps the lifetime that its prototype gave it.</summary>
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

    /// <summary>Without a duration it lasts as long as its source.</summary>
    public static void ConfigureAuraAttack(Frame frame, EntityRef attackEntity, EntityRef source, EntityRef creator, EntityRef spawnPoint,
        bool doCopyMovement, in AttackConfiguration configuration, FP duration)
    {
        if (!frame.TryGet<Attack>(attackEntity, out var attack)) return;

        SetAttack(frame, ref attack.Value, source, creator, EntityRef.None, GetTargetPosition(frame, spawnPoint), configuration);
        if (duration > 0) attack.Value.StartLifetime(duration);
        if (doCopyMovement && frame.TryGet<CopyMovement>(attackEntity, out var follower)) follower.Value.Initialize(frame, source);
        SetTrajectoryWithoutTarget(frame, attackEntity, Announce(frame, attackEntity, source), source, spawnPoint);
    }

    /// <summary>An enemy's body is its attack.</summary>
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

    /// <summary>Tells everybody of the attack and gives its trajectory; none when a receiver has removed it at once.</summary>
    internal static AttackTrajectoryData? Announce(Frame frame, EntityRef attackEntity, EntityRef source)
    {
        if (frame.Find(frame.Get<Attack>(attackEntity).AttackData) is not { } data) return null;

        data.OnCreate(frame, attackEntity, source);
        return frame.Exists(attackEntity) ? frame.Find(data.Trajectory) : null;
    }

    /// <summary>Without a target it goes the way its spawn point faces.</summary>
    static void SetTrajectoryWithTarget(Frame frame, EntityRef attackEntity, AttackTrajectoryData? trajectory, EntityRef source,
        EntityRef spawnPoint, EntityRef target)
    {
        var spawn = frame.TryGet<Transform2D>(spawnPoint, out var transform) ? transform.Value : default;
        if (frame.Exists(target)) trajectory?.OnCreate(frame, attackEntity, source, spawn.Position, target);
        else trajectory?.OnCreate(frame, attackEntity, source, spawn.Position, spawn.Up);
    }

    static void SetTrajectoryWithoutTarget(Frame frame, EntityRef attackEntity, AttackTrajectoryData? trajectory, EntityRef source,
        EntityRef spawnPoint) => trajectory?.OnCreate(frame, attackEntity, source, GetTargetPosition(frame, spawnPoint), FPVector2.Up);

    /// <summary>A lifetime of zero means for ever, so a flight of no length still takes an instant.</summary>
    static FP FlightTime(FP distance, FP speed) => speed == 0 ? 0 : FPMath.Max(FP.Epsilon, distance / speed);
}
