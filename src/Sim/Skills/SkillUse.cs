namespace Gorvash.Sim;

/// <summary>One evaluation of a skill, with everything that its conditional and its applicator need.</summary>
public readonly record struct SkillUse(EntityRef Skill, EntityRef Owner, SkillData Data, int LevelNumber, SkillParameters Parameters)
{
    static readonly SkillLevelData NoLevel = new();

    public SkillLevelData Level => Data.AtLevel(LevelNumber) ?? NoLevel;

    /// <summary>The number that a conditional compares with, such as a threshold or a chance.</summary>
    public FP ConditionalValue => Level.triggerConditionValues.SafeGet(0);

    /// <summary>Returns one of the level's `applicatorValues`.</summary>
    public FP Value(int index) => Level.applicatorValues.SafeGet(index);

    /// <summary>Returns null if the entity isn't a skill or its data is missing.</summary>
    public static SkillUse? Of(Frame frame, EntityRef skill, EntityRef owner, SkillParameters parameters = default) =>
        frame.TryGet<Skill>(skill, out var found) && frame.TryFindDynamic<SkillData>(found.Value.SkillDataId, out var data)
            ? new(skill, owner, data, found.Value.level, parameters)
            : null;

    public bool TryGetAttack(Frame frame, out Ref<Attack> attack) => frame.TryGet(Parameters.Attack, out attack);

    public FP OwnerStat(Frame frame, EStatType type) => StatsHelper.GetCurrentValueWithModifiers(frame, Owner, type);

    public void AddModifier(Frame frame, StatEffect effect) => StatsHelper.AddModifier(frame, Skill, Owner, Owner, effect);

    public void AddModifier(Frame frame, StatusStatEffect effect) => StatusStatsHelper.AddModifier(frame, Skill, Owner, Owner, effect);

    public void RemoveModifier(Frame frame, EStatType type) => StatsHelper.TryRemoveModifier(frame, Skill, Owner, type);
}

/// <summary>The entities that a trigger is about, beside the skill's owner.</summary>
public readonly record struct SkillParameters(SkillKeys Given)
{
    public EntityRef Attack { get; init; }
    /// <summary>The attacker.</summary>
    public EntityRef Source { get; init; }
    /// <summary>The fighter that was hit, or whose health has reached zero.</summary>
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

/// <summary>Which parameters a trigger gives, or a conditional or applicator needs.</summary>
[Flags]
public enum SkillKeys
{
    None = 0,
    Attack = 1,
    Source = 2,
    Target = 4,
}
