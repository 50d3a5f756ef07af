using Gorvash.Client;
using Gorvash.Sim;

namespace Gorvash.Menus;

sealed class TechniqueDetailsMenuUIService(
    GorvashGameStaticModel game,
    CharactersUIService characters,
    CharacterStatsUIService stats,
    StatProviderFactory providers,
    SkillLocalizationService skills,
    TokenEntitySystem levels,
    Texts texts)
{
    public TechniqueDetailsUIModel GetTechniqueDetailsMenuModel(string heroId, bool withUpgradeInfo)
    {
        var hero = characters.GetHero(heroId);
        var passive = hero.Model.StaticModel.PasiveSkill ?? "";

        return new(
            new(game.GetSkillStaticModel(passive)?.IconName, skills.GetSkillName(passive), skills.GetSkillDescription(passive)),
            Attack(heroId, "BASIC", CharactersUIService.GetBasicTechniqueIconName(heroId)),
            Attack(heroId, "DEFI", CharactersUIService.GetDefinitiveTechniqueIconName(heroId)))
        {
            Cooldown = (int)hero.GetStatValueByLevel(EStatType.DefinitiveAttackCooldown, hero.Level),
            DefinitiveStats = [.. providers.CreateDefinitiveStatProvidersForCharacter(hero).Select(stat => StatUIModel.Of(stat))],
            AttackProeprtiesStats = [.. hero.Model.StaticModel.SecondaryStats.Select(stat => AttackProperty(stat.Key, stat.Value))],
            StatsDetailsUIModel = stats.GetHeroStatUIModel(hero, offersLevel: withUpgradeInfo, showUpgrades: withUpgradeInfo),
        };
    }

    public void LevelUpHero(string heroId) => levels.LevelUp(characters.GetHero(heroId).TokenId);

    StatUIModel AttackProperty(string key, string valueKey)
    {
        var stat = key == nameof(SecondaryStat.REACH) ? EStatType.AutoAttackDetectionRange : EStatType.AutoAttackCooldown;
        var look = GorvashStatUISettings.GetSettings(stat);
        return new(look.Icon, texts.Get($"UI_HERO_{key}"), texts.Get(valueKey), look.Colour);
    }

    TechniqueUIModel Attack(string heroId, string kind, string icon)
    {
        var key = $"{heroId.Replace("HERO_", "")}_{kind}_ATK";
        return new(icon, texts.In("SKILLS").Get(key + "_NAME"), texts.In("SKILLS").Get(key + "_DESCRIPTION"));
    }
}
