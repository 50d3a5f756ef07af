using System.Text.RegularExpressions;
using Gorvash.Engine;
using Gorvash.GameData;

namespace Gorvash.Client;

/// <summary>
/// Names and descriptions of relics. In a description, `{SKILL:1,STAT_VALUE_PERC:0}` becomes a number of the
/// relic's second skill, and `{STATE:COLD}` the percentage by which this altered state slows somebody down.
/// </summary>
public sealed partial class RelicLocalizationService(GorvashGameStaticModel game, Texts texts)
{
    TextTable Table => texts.In("RELICS");

    public string GetRelicName(string relicId) => Table.Get(relicId + "_NAME");

    /// <summary>
    /// Returns the description for a player who has `level` levels of the relic. At 0 it tells what the relic does, and
    /// above that what the next level adds. A placeholder that can't be resolved is logged and left as it is.
    /// </summary>
    public string GetRelicDescription(string relicId, int level)
    {
        if (game.GetRelicStaticModel(relicId) is not { } relic) return "";

        var template = Template(relicId, level);
        var described = State().Replace(template, found => SlownessOf(found.Groups["state"].Value) ?? found.Value);
        return Placeholder().Replace(described, found => Fill(found, relic, level, template) ?? found.Value);
    }

    /// <summary>An upgrade without a text of its own has that of the one before.</summary>
    string Template(string relicId, int level)
    {
        var key = $"{relicId}_LVL_{level}_DESC";
        return level > 1 && !Table.Has(key) ? Template(relicId, level - 1) : Table.Get(key);
    }

    /// <summary>Returns how much an altered state slows somebody down, or null if there is no such state.</summary>
    string? SlownessOf(string state)
    {
        if (game.alteredStates.Find($"ALTERED_{state}")?.statEffectAmount is [var speed, ..]) return LocalizationRule.Distance(speed);

        Log.Error($"#LOCALIZATION# There is no altered state {state} that changes a stat");
        return null;
    }

    string? Fill(Match placeholder, RelicStaticModel relic, int level, string template)
    {
        var name = placeholder.Groups["rule"].Value;
        if (!LocalizationRule.ByName.TryGetValue(name, out var rule))
        {
            Log.Error($"#LOCALIZATION# Localization rule {name} was not defined");
            return null;
        }

        var skillId = relic.Skills.ElementAtOrDefault(int.Parse(placeholder.Groups["skill"].Value));
        if (game.GetSkillStaticModel(skillId) is not { } skill) return null;

        var index = int.Parse(placeholder.Groups["index"].Value);
        var value = rule.GetReplacementValue(skill, level, index, template);
        return level < 1
            ? rule.GetValueFormatted(value, isDelta: false)
            : rule.GetValueFormatted(MathF.Abs(value - rule.GetReplacementValue(skill, level - 1, index, template)), isDelta: true);
    }

    [GeneratedRegex(@"\{STATE:(?<state>[A-Z]+)\}")]
    private static partial Regex State();

    [GeneratedRegex(@"\{SKILL:(?<skill>[0-9]{1,9})[,-]\s?(?<rule>[A-Z_]*):(?<index>[0-9]{1,9})\}")]
    private static partial Regex Placeholder();
}
