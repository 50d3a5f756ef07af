namespace Gorvash.Sim;

public sealed class CheckDefinitiveIsReadySkillConditional : SkillConditional
{
    public override bool IsMet(Frame frame, in SkillUse use) =>
        frame.TryGet<CharacterTechniques>(use.Owner, out var techniques) && techniques.Value.IsDefinitiveTechniqueReady(frame);
}

public sealed class CheckMovementSkillConditional : SkillConditional
{
    public bool checkIsMoving = true;

    public override bool IsMet(Frame frame, in SkillUse use) =>
        frame.TryGet<Movement>(use.Owner, out var movement) && movement.Value.IsCurrentlyMoving == checkIsMoving;
}

public sealed class IsStatBiggerThanSkillConditional : SkillConditional
{
    public EStatType StatToCheck;

    public override bool IsMet(Frame frame, in SkillUse use) => use.OwnerStat(frame, StatToCheck) > use.ConditionalValue;
}

/// <summary>At the value or below it.</summary>
public sealed class IsStatusStatLowerThanSkillConditional : SkillConditional
{
    public EStatusStatType StatusStat;

    public override bool IsMet(Frame frame, in SkillUse use) =>
        StatusStatsHelper.GetCurrentValue(frame, use.Owner, StatusStat) <= use.ConditionalValue;
}

/// <summary>The value is a share of the maximum: 0.3 is met at 30 % and below.</summary>
public sealed class IsStatusStatPercentageLowerThanSkillConditional : SkillConditional
{
    public EStatusStatType StatusStat;

    public override bool IsMet(Frame frame, in SkillUse use)
    {
        var max = StatusStatsHelper.GetMaxValue(frame, use.Owner, StatusStat);
        var share = max == 0 ? 0 : StatusStatsHelper.GetCurrentValue(frame, use.Owner, StatusStat) / max;
        return share <= use.ConditionalValue;
    }
}
