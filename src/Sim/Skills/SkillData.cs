namespace Gorvash.Sim;

/// <summary>A passive rule: when one of the triggers happens to the owner and the conditional holds, the applicator acts.</summary>
[AssetKind(347)]
public sealed class SkillData : Asset
{
    public string id = "";
    public List<eSkillTrigger> triggers = [];
    /// <summary>Level 1 first.</summary>
    public List<SkillLevelData> levelData = [];
    public string applicatorPath = "";
    public string conditionalPath = "";

    /// <summary>Returns the data of a level. Levels beyond the last one use the data of the last.</summary>
    public SkillLevelData? AtLevel(int level) => levelData.SafeGet(level - 1);

    public bool CheckConditional(Frame frame, in SkillUse use) =>
        Find<SkillConditional>(frame, conditionalPath) is { } conditional
        && conditional.ValidateParameters(frame, use.Parameters)
        && conditional.IsMet(frame, use);

    /// <summary>Applies the skill if its condition holds now, and takes it back otherwise.</summary>
    public void Refresh(Frame frame, in SkillUse use)
    {
        if (Find<SkillApplicator>(frame, applicatorPath) is not { } applicator) return;

        ref var skill = ref frame.Get<Skill>(use.Skill);
        skill.IsActing = true;
        if (!CheckConditional(frame, use)) applicator.DeApply(frame, use);
        else if (applicator.ValidateParameters(frame, use.Parameters) && applicator.Apply(frame, use)) Announce(frame, use);
        skill.IsActing = false;
    }

    public void DisposeSkill(Frame frame, in SkillUse use) => Find<SkillApplicator>(frame, applicatorPath)?.Dispose(frame, use);

    static void Announce(Frame frame, in SkillUse use)
    {
        frame.Events.SkillApplied(use.Skill, use.Owner);

        var other = use.Parameters.Target == use.Owner ? use.Parameters.Source : use.Parameters.Target;
        if (other.IsValid) frame.Events.SkillAppliedTo(use.Skill, use.Owner, other);
    }

    T? Find<T>(Frame frame, string path) where T : Asset
    {
        if (!frame.StaticAssets.TryFind<T>(path, out var asset) && frame.IsVerified)
            Log.Error($"#Skills# {id} does nothing: there is no {typeof(T).Name} '{path}'.");
        return asset;
    }
}

/// <summary>What a skill's conditional and applicator read at one level.</summary>
public sealed class SkillLevelData
{
    public FP[] triggerConditionValues = [];
    public FP[] applicatorValues = [];
    public StatEffect[] statEffects = [];
    public StatusStatEffect[] statusStatEffects = [];
    public AlteredStateConfiguration[] alteredStateConfigurations = [];
    public eAttackType[] applyAttackTypes = [];

    /// <summary>Returns a copy of the attack with this level's effects and altered states.</summary>
    public AttackConfiguration WithEffects(AttackConfiguration attack) =>
        attack with { StatModifiers = statEffects, StatusStatModifiers = statusStatEffects, AlteredStates = alteredStateConfigurations };
}

/// <summary>The moments at which a skill can fire.</summary>
public enum eSkillTrigger
{
    SIGNAL_INITIALIZE = 0,
    SIGNAL_CURRENCY_CHANGED = 1,
    SIGNAL_BASE_TECHNIQUE_USED = 2,
    SIGNAL_HEALTH_REDUCED_TO_ZERO = 4,
    SIGNAL_HEALTH_CHANGED = 5,
    SIGNAL_ATTACK_CREATED = 6,
    SIGNAL_ENTITY_DEFEATED = 7,
    SIGNAL_ENEMY_HEALTH_REDUCED_TO_ZERO = 8,
    SIGNAL_ENTITY_DAMAGED = 9,
    SIGNAL_ENTITY_HEALED = 10,
    SIGNAL_ATTACK_IMPACTED = 11,
    SIGNAL_ATTACK_IMPACTED_INVERSE = 12,
    SIGNAL_DEFINITIVE_READY = 13,
    SIGNAL_DEFINITIVE_TRIGGER = 14,
    SIGNAL_CHARACTER_MOVEMENT_STARTED = 20,
    SIGNAL_CHARACTER_MOVEMENT_STOPPED = 21,
    SIGNAL_DEFENSE_STAT_MODIFIER_ADDED = 31,
    SIGNAL_DEFENSE_STAT_MODIFIER_REMOVED = 32,
}
