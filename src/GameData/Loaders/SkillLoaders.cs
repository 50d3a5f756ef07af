/*
 * Turns skills, altered states and boosters of the game data into assets for the simulation. In
 * each loader, GetAllModels wraps the raw records in models and pairs them with their ids, and
 * Transform copies one model into an asset, converting numbers to the simulation's FP type where
 * needed.
 */
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.GameData;

sealed class SkillDynamicAssetLoader(GorvashGameStaticModel data) : IDynamicAssetLoader<SkillStaticModel>
{
    /// <summary>
    /// The model receives the lookup for level data as a delegate, because a skill's record alone
    /// doesn't hold its levels.
    /// </summary>
    public IEnumerable<(string, SkillStaticModel)> GetAllModels() =>
        data.skills.Values.Select(record => (record.id, new SkillStaticModel(record, data.GetSkillLevelData)));

    /// <summary>
    /// The paths are plain concatenations, so a separator must already be in the folder constant.
    /// Levels keep the model's order.
    /// </summary>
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

sealed class AlteredStatesDynamicAssetLoader(GorvashGameStaticModel data) : IDynamicAssetLoader<AlteredStatesStaticModel>
{
    public IEnumerable<(string, AlteredStatesStaticModel)> GetAllModels() =>
        data.alteredStates.Values.Select(record => (record.id, new AlteredStatesStaticModel(record)));

    public Asset Transform(AlteredStatesStaticModel state)
    {
        // The class has to be chosen here, since an existing asset can't change its type. Only
        // Burn has its own; the fields below are filled in alike for both.
        var asset = state.Type == eAlteredStateType.Burn ? new BurnAlteredStateData() : new AlteredStateData();
        asset.id = state.Id;
        asset.canAttack = state.CanAttack;
        asset.SetData(state.StatEffects, state.StatusStatEffects);
        return asset;
    }
}

internal sealed class BoostersDynamicAssetLoader(GorvashGameStaticModel data) : IDynamicAssetLoader<BoosterStaticModel>
{
    public IEnumerable<(string, BoosterStaticModel)> GetAllModels() =>
        data.boosters.Values.Select(record => (record.id, new BoosterStaticModel(record)));

    public Asset Transform(BoosterStaticModel booster) => new BoosterData
    {
        id = booster.Id,
        alteredStateType = booster.AlteredStateToApply,
        duration = booster.Duration.ToFP(),
        lifeTime = booster.LifeTime,
    };
}
