/*
 * Absorbs hits with charges, which are kept as the ShieldCount status stat and not in this struct.
 * RemoveOne spends them; the last one starts the cooldown, which Tick counts down before it
 * refills the shield to its maximum.
 */
namespace Gorvash.Sim;

public partial struct Shield
{
    public void Initialize(Frame frame, EntityRef owner)
    {
        // Must be set first, because the stats are read through it.
        Self = owner;
        ActivateIfNecessary(frame);
    }

    public void Tick(Frame frame)
    {
        if (IsActive || !frame.Exists(Self)) return;

        CooldownTimer.Tick(frame);
        // If the maximum is 0 at this point, the shield stays inactive and later ticks try again.
        if (CooldownTimer.HasFinished) ActivateIfNecessary(frame);
    }

    /// Spends a charge on a hit.
    public void RemoveOne(Frame frame)
    {
        ChangeCharges(frame, EOperation.SubtractFlat, 1);
        frame.Signals.OnShieldRemoveOne(Self);
        frame.Events.ShieldRemovedOne(Self);
        // Read after the subtraction: from 2 charges the shield stays up, from 1 it goes down.
        if (Charges(frame) <= 0) Deactivate(frame);
    }

    public readonly FP Charges(Frame frame) => StatusStatsHelper.GetCurrentValue(frame, Self, EStatusStatType.ShieldCount);

    public readonly FP MaxCharges(Frame frame) => StatsHelper.GetCurrentValueWithModifiers(frame, Self, EStatType.MaxShieldCount);

    void ActivateIfNecessary(Frame frame)
    {
        var charges = MaxCharges(frame);
        if (charges <= 0) return;

        ChangeCharges(frame, EOperation.AddFlat, charges);
        IsActive = true;
        frame.Signals.OnShieldActivate(Self);
        frame.Events.ShieldActivated(Self);
    }

    void Deactivate(Frame frame)
    {
        IsActive = false;
        // The cooldown is fixed here, so later changes to the stat count from the next one.
        CooldownTimer.SetMaxTime(StatsHelper.GetCurrentValueWithModifiers(frame, Self, EStatType.ShieldCooldown));
        frame.Signals.OnShieldDeactivate(Self);
        frame.Events.ShieldDeactivated(Self);
    }

    readonly void ChangeCharges(Frame frame, EOperation operation, FP amount) =>
        StatusStatsHelper.AddModifier(frame, Self, Self, Self, StatusStatsHelper.OneTime(EStatusStatType.ShieldCount, operation, amount));
}
