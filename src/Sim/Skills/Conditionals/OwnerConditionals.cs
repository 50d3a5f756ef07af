/*
 * Tests the owner's present state: techniques, movement, stats and status stats.
 * `SkillData.CheckConditional` calls `IsMet`, and a false result makes `Refresh` call the
 * applicator's `DeApply`. None of these conditions needs trigger parameters, so they can follow
 * any trigger.
 */
namespace Gorvash.Sim;

public sealed class CheckDefinitiveIsReadySkillConditional : SkillConditional
{
    public override bool IsMet(Frame frame, in SkillUse use) =>
        frame.TryGet<CharacterTechniques>(use.Owner, out var techniques) && techniques.Value.IsDefinitiveTechniqueReady(frame);
}

public sealed class CheckMovementSkillConditional : SkillConditional
{
    public bool checkIsMoving = true;

    /// <summary>
    /// An owner without `Movement` fails both settings, so false isn't simply the opposite of true
    /// here.
    /// </summary>
    public override bool IsMet(Frame frame, in SkillUse use) =>
        frame.TryGet<Movement>(use.Owner, out var movement) && movement.Value.IsCurrentlyMoving == checkIsMoving;
}

public sealed class IsStatBiggerThanSkillConditional : SkillConditional
{
    public EStatType StatToCheck;

    public override bool IsMet(Frame frame, in SkillUse use) => use.OwnerStat(frame, StatToCheck) > use.ConditionalValue;
}

/// <summary>Met if the owner's status stat is at `ConditionalValue` or below.</summary>
public sealed class IsStatusStatLowerThanSkillConditional : SkillConditional
{
    public EStatusStatType StatusStat;

    public override bool IsMet(Frame frame, in SkillUse use) =>
        StatusStatsHelper.GetCurrentValue(frame, use.Owner, StatusStat) <= use.ConditionalValue;
}

/// <summary>Met if the owner's status stat is at or below a share of its maximum. A `ConditionalValue` of 0.3 means 30 %.</summary>
public sealed class IsStatusStatPercentageLowerThanSkillConditional : SkillConditional
{
    public EStatusStatType StatusStat;

    public override bool IsMet(Frame frame, in SkillUse use)
    {
        var max = StatusStatsHelper.GetMaxValue(frame, use.Owner, StatusStat);
        // A maximum of 0 would divide by zero, so it counts as a share of 0, which meets a
        // `ConditionalValue` of 0 or more. Otherwise, 25 of 100 gives 0.25.
        var share = max == 0 ? 0 : StatusStatsHelper.GetCurrentValue(frame, use.Owner, StatusStat) / max;
        return share <= use.ConditionalValue;
    }
}
