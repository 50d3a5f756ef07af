namespace Gorvash.Sim;

/// <summary>Applies the level's altered states to the target, with the first applicator value as the chance.</summary>
public sealed class ApplyAlteredStateToEntitySkillApplicator : SkillApplicator
{
    public override SkillKeys Needs() => SkillKeys.Target;

    public override int ValueCount() => 1;

    public override bool Apply(Frame frame, in SkillUse use) =>
        frame.RNG.Next() < use.Value(0)
        && AlteredStatesHelper.ApplyEach(frame, use.Skill, use.Owner, use.Parameters.Target, use.Level.alteredStateConfigurations);
}

public sealed class MakeImmuneToAlteredStatesSkillApplicator : SkillApplicator
{
    public override bool Apply(Frame frame, in SkillUse use)
    {
        if (!frame.TryGet<AlteredStatesController>(use.Owner, out var states)) return false;

        states.Value.MakeImmune(frame);
        return true;
    }
}

/// <summary>Shortens the wait for the ultimate by a number of seconds, or by a share of its cooldown.</summary>
public sealed class ReduceDefinitiveCooldownTimerSkillApplicator : SkillApplicator
{
    public enum eOperation { SubstractFlat, SubtractPercentage }

    public eOperation operation;

    public override int ValueCount() => 1;

    public override bool Apply(Frame frame, in SkillUse use)
    {
        if (!Character.TryGetDefinitive(frame, use.Owner, out var technique)) return false;

        var unit = operation == eOperation.SubtractPercentage ? use.OwnerStat(frame, EStatType.DefinitiveAttackCooldown) : 1;
        return technique.Value.Hasten(frame, use.Value(0) * unit);
    }
}
