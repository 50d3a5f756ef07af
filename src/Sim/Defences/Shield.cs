/*
 * Runs a shield through a cycle of charges and cooldown. Initialize fills it, RemoveOne takes
 * charges until none is left, and Tick counts the cooldown down and fills it again. The charges
 * aren't stored in the component but in the owner's ShieldCount status stat, so Self must be set
 * before anything reads or changes them. Each change raises a signal first and then the matching
 * event.
 */
namespace Gorvash.Sim;

/// <summary>A shield that absorbs attacks and recharges.</summary>
[FrameData(919)]
public partial struct Shield : IComponent
{
    /// <summary>The shield is up.</summary>
    public bool IsActive;
    /// <summary>The shielded entity.</summary>
    public EntityRef Self;
    /// <summary>Countdown until the shield recharges.</summary>
    public Timer CooldownTimer;

    public void Initialize(Frame frame, EntityRef owner)
    {
        Self = owner;
        ActivateIfNecessary(frame);
    }

    public void Tick(Frame frame)
    {
        // An active shield doesn't recharge, so a partly used one gets nothing back until its last
        // charge is gone.
        if (IsActive || !frame.Exists(Self)) return;

        CooldownTimer.Tick(frame);
        // If the maximum is zero, the timer stays finished and this tries again each tick, so the
        // shield rises once the stat becomes positive.
        if (CooldownTimer.HasFinished) ActivateIfNecessary(frame);
    }

    /// <summary>Uses up one charge, and deactivates the shield after the last one.</summary>
    public void RemoveOne(Frame frame)
    {
        ChangeCharges(frame, EOperation.SubtractFlat, 1);
        // Handlers run after the charge is gone but before any deactivation, so on the last hit
        // they still see IsActive as true.
        frame.Signals.OnShieldRemoveOne(Self);
        frame.Events.ShieldRemovedOne(Self);
        if (Charges(frame) <= 0) Deactivate(frame);
    }

    public readonly FP Charges(Frame frame) => StatusStatsHelper.GetCurrentValue(frame, Self, EStatusStatType.ShieldCount);

    public readonly FP MaxCharges(Frame frame) => StatsHelper.GetCurrentValueWithModifiers(frame, Self, EStatType.MaxShieldCount);

    void ActivateIfNecessary(Frame frame)
    {
        var charges = MaxCharges(frame);
        if (charges <= 0) return;

        // Adds the maximum to the present count instead of setting it. From 0 with a maximum of 3,
        // this gives 3.
        ChangeCharges(frame, EOperation.AddFlat, charges);
        IsActive = true;
        frame.Signals.OnShieldActivate(Self);
        frame.Events.ShieldActivated(Self);
    }

    void Deactivate(Frame frame)
    {
        IsActive = false;
        // The cooldown stat is read only now, so later changes to it don't affect a running
        // countdown. With a value of 0, the timer is finished at once and the next tick recharges
        // the shield.
        CooldownTimer.SetMaxTime(StatsHelper.GetCurrentValueWithModifiers(frame, Self, EStatType.ShieldCooldown));
        frame.Signals.OnShieldDeactivate(Self);
        frame.Events.ShieldDeactivated(Self);
    }

    readonly void ChangeCharges(Frame frame, EOperation operation, FP amount) =>
        StatusStatsHelper.AddModifier(frame, Self, Self, Self, StatusStatsHelper.OneTime(EStatusStatType.ShieldCount, operation, amount));
}

/// <summary>Recharges shields that have no charges left.</summary>
public sealed class ShieldSystem : GameplaySystem<Shield>
{
    protected override void Tick(Frame frame, EntityRef entity, ref Shield shield) => shield.Tick(frame);
}

public static class ShieldHelpers
{
    /// <summary>
    /// False both without the component and during the cooldown.
    /// </summary>
    public static bool HasShield(Frame frame, EntityRef entity) => frame.TryGet<Shield>(entity, out var shield) && shield.Value.IsActive;

    public static void RemoveOne(Frame frame, EntityRef entity)
    {
        if (frame.TryGet<Shield>(entity, out var shield)) shield.Value.RemoveOne(frame);
    }

    /// <summary>Describes the state of an entity's shield, for debugging.</summary>
    public static string ShieldToString(Frame frame, EntityRef entity)
    {
        if (!frame.Exists(entity)) return "No entity";
        if (!frame.Has<Shield>(entity)) return "No shield";

        var shield = frame.Get<Shield>(entity);
        var max = shield.MaxCharges(frame);
        return shield.IsActive
            ? $"Shield is active. Remaining hits are {shield.Charges(frame)} (MaxShieldCount: {max})"
            : $"Shield is inactive. Remaining cooldown time is {shield.CooldownTimer.TimeLeft} (MaxShieldCount: {max})";
    }
}

public interface ISignalOnShieldedAttack : ISignal
{
    void OnShieldedAttack(Frame frame, EntityRef shieldEntity, EntityRef shieldedAttack);
}

public interface ISignalOnShieldActivate : ISignal
{
    void OnShieldActivate(Frame frame, EntityRef shieldEntity);
}

public interface ISignalOnShieldRemoveOne : ISignal
{
    void OnShieldRemoveOne(Frame frame, EntityRef shieldEntity);
}

public interface ISignalOnShieldDeactivate : ISignal
{
    void OnShieldDeactivate(Frame frame, EntityRef shieldEntity);
}

[Event(50)]
public readonly partial record struct EventAttackStoppedByShield(EntityRef shieldEntity, EntityRef shieldedAttack);

[Event(51, Synced = true)]
public readonly partial record struct EventShieldActivated(EntityRef shieldEntity);

[Event(52, Synced = true)]
public readonly partial record struct EventShieldRemovedOne(EntityRef shieldEntity);

[Event(53, Synced = true)]
public readonly partial record struct EventShieldDeactivated(EntityRef shieldEntity);
