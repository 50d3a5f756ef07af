namespace Gorvash.Sim;

/// <summary>Base class for effects on or by the attack that triggered the skill. They do nothing if it no longer exists.</summary>
public abstract class AttackSkillApplicator : SkillApplicator
{
    public override SkillKeys Needs() => SkillKeys.Attack;

    public sealed override bool Apply(Frame frame, in SkillUse use) =>
        use.TryGetAttack(frame, out var attack) && Apply(frame, use, ref attack.Value);

    protected abstract bool Apply(Frame frame, in SkillUse use, ref Attack attack);
}

public sealed class MultiplyAttackDamageBySkillApplicator : AttackSkillApplicator
{
    public override int ValueCount() => 1;

    protected override bool Apply(Frame frame, in SkillUse use, ref Attack attack)
    {
        attack.Damage *= use.Value(0);
        return attack.Damage > 0;
    }
}

public sealed class ApplyAlteredStatesToAttackSkillApplicator : AttackSkillApplicator
{
    protected override bool Apply(Frame frame, in SkillUse use, ref Attack attack)
    {
        frame.Ensure(ref attack.AlteredStates).AddRange(use.Level.alteredStateConfigurations);
        return true;
    }
}

/// <summary>Adds a random one of the level's altered states to the attack, and the attack type at the same index.</summary>
public sealed class ApplyRandomAlteredStateToAttackSkillApplicator : AttackSkillApplicator
{
    protected override bool Apply(Frame frame, in SkillUse use, ref Attack attack)
    {
        if (use.Level.alteredStateConfigurations is not [_, ..] states) return false;

        var drawn = frame.RNG.Next(0, states.Length);
        frame.Ensure(ref attack.AlteredStates).Add(states[drawn]);
        frame.Ensure(ref attack.AttackTypes).Add(use.Level.applyAttackTypes.SafeGet(drawn));
        return true;
    }
}

/// <summary>The attacker steals a number of souls or points from the fighter that was hit.</summary>
public sealed class HeroCurrencyStealApplicator : AttackSkillApplicator
{
    public eGameplayCurrencyType currency;

    public override SkillKeys Needs() => SkillKeys.Attack | SkillKeys.Target;

    public override int ValueCount() => 1;

    protected override bool Apply(Frame frame, in SkillUse use, ref Attack attack) =>
        CurrenciesHelper.OnCharacterCurrencySteal(frame, attack.Source, use.Parameters.Target, currency, use.Value(0).AsInt);
}

/// <summary>Applies the level's altered states to the attacker, and credits the skill's owner with them.</summary>
public sealed class ApplyAlteredStatesToSourceSkillApplicator : AttackSkillApplicator
{
    public override SkillKeys Needs() => SkillKeys.Attack | SkillKeys.Source;

    protected override bool Apply(Frame frame, in SkillUse use, ref Attack attack) =>
        AlteredStatesHelper.ApplyEach(frame, use.Skill, use.Owner, attack.Source, use.Level.alteredStateConfigurations);
}

/// <summary>Reflects a share of a basic attack's damage to the attacker, and credits the skill's owner with it.</summary>
public sealed class ApplyDamagePercentageToSourceSkillApplicator : AttackSkillApplicator
{
    public override SkillKeys Needs() => SkillKeys.Attack | SkillKeys.Source;

    public override int ValueCount() => 1;

    protected override bool Apply(Frame frame, in SkillUse use, ref Attack attack)
    {
        if (!attack.TriggerSkillConditionalsAsAutoTechnique) return false;

        StatusStatsHelper.OnAttack(frame, use.Skill, FPMath.Max(1, use.Value(0) * attack.Damage), use.Owner, attack.Source);
        return true;
    }
}
