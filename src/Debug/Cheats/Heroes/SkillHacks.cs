using Gorvash.Client;

namespace Gorvash.Workshop;

/// Writes descriptions to the log as a player would read them, for whoever edits their texts or their numbers.
/// Levels count from 0. A single one is logged as an error, so that it stands out.
sealed class SkillHacks(GorvashGameStaticModel game, SkillLocalizationService skillTexts, RelicLocalizationService relicTexts) : ICheats
{
    public string RelicId { get; set; } = "RELIC_001";
    public int RelicLevel { get; set; }
    public string SkillId { get; set; } = "TALENT_EDGE";
    public int SkillLevel { get; set; }

    public void TestSkillLocalization() => Log.Error(skillTexts.GetSkillDescription(SkillId, SkillLevel));

    public void TestRelicLocalization() => Log.Error(relicTexts.GetRelicDescription(RelicId, RelicLevel));

    public void TestAllSkillsLocalization()
    {
        foreach (var skill in game.skills.Values)
            for (var level = 0; level < skill.levels; level++) Write(skillTexts.GetSkillDescription(skill.id, level));
    }

    public void TestAllRelicsLocalization()
    {
        foreach (var relic in game.AllRelics)
            for (var level = 0; level < relic.MaxLevel; level++) Write(relicTexts.GetRelicDescription(relic.Id, level));
    }

    static void Write(string description) => Log.Write(description.Contains("#ERROR") ? LogLevel.Error : LogLevel.Info, description);
}
