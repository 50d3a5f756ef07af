namespace Gorvash.Sim;

/// The entities that a trigger is about, beside the skill's owner.
public readonly record struct SkillParameters(SkillKeys Given)
{
    public EntityRef Attack { get; init; }
    /// Who struck.
    public EntityRef Source { get; init; }
    /// Who was hit or brought down.
    public EntityRef Target { get; init; }

    public static SkillKeys GivenBy(eSkillTrigger trigger) => trigger switch
    {
        eSkillTrigger.SIGNAL_ATTACK_CREATED => SkillKeys.Attack,
        eSkillTrigger.SIGNAL_ENEMY_HEALTH_REDUCED_TO_ZERO => SkillKeys.Attack | SkillKeys.Target,
        eSkillTrigger.SIGNAL_ATTACK_IMPACTED or eSkillTrigger.SIGNAL_ATTACK_IMPACTED_INVERSE =>
            SkillKeys.Attack | SkillKeys.Source | SkillKeys.Target,
        _ => SkillKeys.None,
    };

    public bool Has(SkillKeys needed) => (Given & needed) == needed;
}

/// Which parameters a trigger gives, or a conditional or applicator needs.
[Flags]
public enum SkillKeys
{
    None = 0,
    Attack = 1,
    Source = 2,
    Target = 4,
}
