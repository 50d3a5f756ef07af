namespace Gorvash.Sim;

/// What a skill's conditional and applicator read at one level.
public sealed class SkillLevelData
{
    public FP[] triggerConditionValues = [];
    public FP[] applicatorValues = [];
    public StatEffect[] statEffects = [];
    public StatusStatEffect[] statusStatEffects = [];
    public AlteredStateConfiguration[] alteredStateConfigurations = [];
    public eAttackType[] applyAttackTypes = [];

    /// The attack, carrying this level's effects and altered states.
    public AttackConfiguration WithEffects(AttackConfiguration attack) =>
        attack with { StatModifiers = statEffects, StatusStatModifiers = statusStatEffects, AlteredStates = alteredStateConfigurations };
}
