using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.GameData;

sealed class SkillDynamicAssetLoader(GorvashGameStaticModel data) : IDynamicAssetLoader<SkillStaticModel>
{
    public IEnumerable<(string, SkillStaticModel)> GetAllModels() =>
        data.skills.Values.Select(record => (record.id, new SkillStaticModel(record, data)));

    public Asset Transform(SkillStaticModel skill) => new SkillData
    {
        id = skill.Id,
        triggers = [.. skill.Triggers],
        applicatorPath = SkillApplicator.Folder + skill.Applicator,
        conditionalPath = SkillConditional.Folder + skill.Conditional,
        levelData = [.. skill.LevelData.Select(Transform)],
    };

    static SkillLevelData Transform(SkillLevelDataStaticModel level) => new()
    {
        applicatorValues = level.ApplicatorValues.ToFPArray(),
        triggerConditionValues = level.TriggerConditionValues.ToFPArray(),
        statEffects = [.. level.StatEffects],
        statusStatEffects = [.. level.StatusStatEffects],
        alteredStateConfigurations = [.. level.AlteredStates],
        applyAttackTypes = [.. level.ApplyAttackTypes],
    };
}
