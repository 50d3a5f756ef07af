/*
 * Fixed labels that tell analytics events apart by place. Code should use the constants, as some
 * values differ from their names: QUEST_CONTEXT is "Quests". The compiler copies constants into
 * calling assemblies, so rebuild those after a change.
 */
namespace Gorvash.GameData;

/// <summary>Where in the game an analytics event happened.</summary>
public static class AnalyticsConstants
{
    public const string SHOP_CONTEXT = "Shop";
    public const string ELO_REWARDS_CONTEXT = "EloRewards";
    public const string CHARACTER_LEVEL_CONTEXT = "CharacterLevel";
    public const string SKILL_TREE_CONTEXT = "SkillTree";
    public const string SEASON_PASS_CONTEXT = "SeasonPass";
    public const string QUEST_CONTEXT = "Quests";
    public const string GAMEPLAY_CONTEXT = "Gameplay";
    public const string SKINS_CONTEXT = "Skins";
    public const string HERO_ROAD_CONTEXT = "HeroRoad";
    public const string CODEX_CONTEXT = "Codex";
    public const string CONVERSION_CONTEXT = "Conversion";
    public const string RANK_UP_CONTEXT = "RankUp";
}
