namespace Gorvash.Sim;

/// <summary>
/// Base class for conditions on the attack that triggered the skill. Damage without an attack, such as burning, never meets them.
/// </summary>
public abstract class AttackSkillConditional : SkillConditional
{
    public sealed override SkillKeys Needs() => SkillKeys.Attack;

    public sealed override bool IsMet(Frame frame, in SkillUse use) =>
        use.TryGetAttack(frame, out var attack) && IsMet(frame, use, attack.Value);

    protected abstract bool IsMet(Frame frame, in SkillUse use, in Attack attack);
}

/// <summary>Met if the attack is a basic attack of the owner.</summary>
public class CheckCauseDamageWasAutoAttackSkillConditional : AttackSkillConditional
{
    protected override bool IsMet(Frame frame, in SkillUse use, in Attack attack) =>
        attack.Source == use.Owner && attack.TriggerSkillConditionalsAsAutoTechnique;
}

/// <summary>Met if the attack is a basic attack of the owner and has this type.</summary>
public sealed class CheckAutoAttackTypeSkillConditional : CheckCauseDamageWasAutoAttackSkillConditional
{
    public eAttackType attackTypeToCheck;

    protected override bool IsMet(Frame frame, in SkillUse use, in Attack attack) =>
        base.IsMet(frame, use, attack) && attack.HasType(frame, attackTypeToCheck);
}

/// <summary>Met if the attack is the owner's, basic or not, and has this type.</summary>
public sealed class CheckDamageTypeSkillConditional : AttackSkillConditional
{
    public eAttackType attackTypeToCheck;

    protected override bool IsMet(Frame frame, in SkillUse use, in Attack attack) =>
        attack.Source == use.Owner && attack.HasType(frame, attackTypeToCheck);
}

/// <summary>Met if the attack is a ranged basic attack of any hero.</summary>
public sealed class CheckDistanceAttackFromCharacterSkillConditional : AttackSkillConditional
{
    protected override bool IsMet(Frame frame, in SkillUse use, in Attack attack) =>
        frame.Has<PlayerLink>(attack.Source) && !attack.IsMelee && frame.Has<AutoTechnique>(attack.Creator);
}

public sealed class IsAttackRecoilBiggerThanSkillConditional : AttackSkillConditional
{
    protected override bool IsMet(Frame frame, in SkillUse use, in Attack attack) => attack.Recoil > use.ConditionalValue;
}
