using System.Text.RegularExpressions;
using Autofac;
using Gorvash.Client.Kernel;
using Gorvash.Engine;
using Gorvash.GameData;

namespace Gorvash.Client;

/// <summary>
/// Names and descriptions of skills. Placeholders such as `{STAT_VALUE_PERC:0}` become numbers of the game data, in bold.
/// </summary>
public sealed partial class SkillLocalizationService(GorvashGameStaticModel game, Texts texts)
{
    const string Table = "SKILLS";

    public string GetSkillName(string skillId) => texts.In(Table).Get(skillId + "_NAME");

    /// <summary>The level counts from 0. Empty for a skill that the game data lacks.</summary>
    public string GetSkillDescription(string skillId, int level = 0)
    {
        if (game.GetSkillStaticModel(skillId) is not { } skill) return "";

        var template = texts.In(Table).Get(skillId + "_DESC");
        return Placeholder().Replace(template, found =>
            LocalizationRule.ByName.TryGetValue(found.Groups["rule"].Value, out var rule)
                ? rule.GetValueFormatted(
                    rule.GetReplacementValue(skill, level, int.Parse(found.Groups["index"].Value), template), isDelta: false)
                : found.Value);
    }

    [GeneratedRegex(@"\{*(?<rule>[A-Z_]+):(?<index>[0-9]{1,9})\}*")]
    private static partial Regex Placeholder();
}

sealed class SkillsInstaller : FeatureInstaller
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<SkillLocalizationService>().SingleInstance();
        builder.RegisterType<RelicLocalizationService>().SingleInstance();
    }
}
