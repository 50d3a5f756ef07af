namespace Gorvash.Sim;

/// <summary>Asks something of the attack that the trigger is about. Damage that came from no attack, such as a burn's, meets none.</summary>
public abstract class AttackSkillConditional : SkillConditional
{
    public sealed override SkillKeys Needs() => SkillKeys.Attack;

    public sealed override bool IsMet(Frame frame, in SkillUse use) =>
        use.TryGetAttack(frame, out var attack) && IsMet(frame, use, attack.Value);

    protected abstract bool IsMet(Frame frame, in SkillUse use, in Attack attack);
}

/// <summary>It is the owner's basic attack.</summary>
public class CheckCauseDamageWasAutoAttackSkillConditional : AttackSkillConditional
{
    protected override bool IsMet(Frame frame, in SkillUse use, in Attack attack) =>
        attack.Source == use.Owner && attack.TriggerSkillConditionalsAsAutoTechnique;
}

/// <summary>It is the owner's basic attack, and of this type.</summary>
public sealed class CheckAutoAttackTypeSkillConditional : CheckCauseDamageWasAutoAttackSkillConditional
{
    public eAttackType attackTypeToCheck;

    protected override bool IsMet(Frame frame, in SkillUse use, in Attack attack) =>
        base.IsMet(frame, use, attack) && attack.HasType(frame, attackTypeToCheck);
}

/// <summary>It is any attack of the owner's of this type.</summary>
public sealed class CheckDamageTypeSkillConditional : AttackSkillConditional
{
    public eAttackType attackTypeToCheck;

    protected override bool IsMet(Frame frame, in SkillUse use, in Attack attack) =>
        attack.Source == use.Owner && attack.HasType(frame, attackTypeToCheck);
}

/// <summary>It is some hero's basic attack from afar.</summary>
public sealed class CheckDistanceAttackFromCharacterSkillConditional : AttackSkillConditional
{
    protected override bool IsMet(Frame frame, in SkillUse use, in Attack attack) =>
        frame.Has<PlayerLink>(attack.Source) && !attack.IsMelee && frame.Has<AutoTechnique>(attack.Creator);
}

public sealed class IsAttackRecoilBiggerThanSkillConditional : AttackSkillConditional
{
    protected override bool IsMet(Frame frame, in SkillUse use, in Attack attack) => attack.Recoil > use.ConditionalValue;
}
