/*
 * Cross-checks each skill against its assets and level data, and reports problems instead of
 * throwing. Run picks the skills whose level records exist, and Check loads the two assets that a
 * skill names, then compares what they need with what the triggers give. CheckLevel goes on to the
 * numbers of each level. Findings go to the shared CheckedContent, under the table, id and key at
 * fault.
 */
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.GameData;

/// <summary>Checks that the parts of each skill fit together: triggers, a conditional, an applicator and numbers.</summary>
internal static class SkillChecks
{
    public static void Run(CheckedContent content)
    {
        foreach (var record in content.Model.skills.Values)
        {
            // `KeyChecks` reports missing levels.
            if (record.levelDataIds?.All(content.Model.skillsLevelData.ContainsKey) == true)
                Check(content, new SkillStaticModel(record, content.Model.GetSkillLevelData));
        }
    }

    static void Check(CheckedContent content, SkillStaticModel skill)
    {
        // An asset that isn't found counts as needing nothing below, so a misspelt name brings no
        // false report about triggers.
        var conditional = Find<SkillConditional>("conditional", SkillConditional.Folder, skill.Conditional);
        var applicator = Find<SkillApplicator>("applicator", SkillApplicator.Folder, skill.Applicator);

        if (skill.Triggers.Count == 0) Report("triggers", "Without a trigger the skill never acts.");
        if (skill.Levels != skill.LevelData.Count)
            Report("levels", $"It must be {skill.LevelData.Count}, the length of \"level_data_ids\".");

        var needs = (conditional?.Needs() ?? SkillKeys.None) | (applicator?.Needs() ?? SkillKeys.None);
        foreach (var trigger in skill.Triggers)
        {
            // Keeps the needs that this trigger lacks: needs 0b011 and given 0b001 leave 0b010.
            // Every trigger must cover all needs alone.
            var missing = needs & ~SkillParameters.GivenBy(trigger);
            if (missing != SkillKeys.None) Report("triggers", $"{trigger} does not give what the skill needs: {missing}.");
        }

        foreach (var level in skill.LevelData) CheckLevel(content, level, applicator);

        T? Find<T>(string key, string folder, string? name) where T : Asset
        {
            var found = content.Assets.Find<T>(folder + name);
            var names = content.Assets.All.OfType<T>().Select(other => other.Path.Replace(folder, ""));
            // An empty name is allowed and means that the skill has no such part.
            if (found is null && !string.IsNullOrEmpty(name))
                Report(key, $"There is no {typeof(T).Name} \"{folder}{name}\".{Spelling.Hint(name, names)}");
            return found;
        }

        void Report(string key, string message) => content.Report(content.Model.skills, skill.Id, key, message);
    }

    static void CheckLevel(CheckedContent content, SkillLevelDataStaticModel level, SkillApplicator? applicator)
    {
        var table = content.Model.skillsLevelData;
        // Surplus values pass; without an applicator or a count there is nothing to compare.
        if (applicator?.ValueCount() is { } count && level.ApplicatorValues.Length < count)
            content.Report(table, level.Id, "applicator_values", $"{applicator.GetType().Name} reads {count} values.");

        if (level.StatusStatEffects.Any(effect => effect.Cadence <= 0 && effect.Application != EStatusStatModifierApplication.OneTime))
            content.Report(table, level.Id, "status_effect_cadence", "A continuous effect without a cadence is never applied.");

        if (level.StatEffects.Any(effect => effect.Duration <= 0 && effect.Application == EStatModifierApplication.Temporary))
            content.Report(table, level.Id, "stat_effect_duration", "A temporary effect without a duration never ends.");
    }
}
