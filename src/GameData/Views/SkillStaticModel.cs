using Gorvash.Sim;

namespace Gorvash.GameData;

/// A skill together with its levels.
public sealed class SkillStaticModel(GameSkillStaticModel record, GorvashGameStaticModel data)
{
    public string Id => record.id;
    public int Levels => record.levels;
    public string? Conditional => record.conditional;
    public string? Applicator => record.applicator;
    public string? IconName => record.icon;
    public string? ParticleOnApply => record.particleOnApply;
    public string? ParticleOnApplyTarget => record.particleOnApplyTarget;
    public IReadOnlyList<eSkillTrigger> Triggers { get; } = [.. (record.triggers ?? []).Select(DataText.ToEnum<eSkillTrigger>)];

    /// A level without a record is logged and left empty, so that the later ones keep their places.
    public IReadOnlyList<SkillLevelDataStaticModel> LevelData { get; } =
        [.. (record.levelDataIds ?? []).Select(id => new SkillLevelDataStaticModel(data.GetSkillLevelData(id) ?? new() { id = id }))];
}
