using Gorvash.Client;

namespace Gorvash.Menus;

/// <summary>Texts, icons and prices of heroes, for all screens that show heroes.</summary>
sealed class CharactersUIService(GorvashCharacterSystem heroes, GorvashGameStaticModel game, Texts texts)
{
    /// <summary>Returns the hero with this id. Throws if the roster has no such hero.</summary>
    public GorvashCharacterController GetHero(string heroId) =>
        heroes.FindCharacterById(heroId) ?? throw new ArgumentException($"The roster has no hero '{heroId}'.");

    public string GetName(string heroId) => texts.In("CHARACTERS").Get($"{heroId}_NAME");

    public string GetLore(string heroId) => texts.In("CHARACTERS").Get($"{heroId}_LORE");

    public string GetArchetypeName(string archetypeId) => texts.In("ARCHETYPES").Get($"{archetypeId}_NAME");

    public BaseArsenalUIModel GetArsenal(string heroId) =>
        new(heroId, game.GetSkillStaticModel(GetHero(heroId).Model.StaticModel.PasiveSkill)?.IconName);

    public static string GetBasicTechniqueIconName(string heroId) => "sprite_basic_attack_" + heroId.ToLowerInvariant();

    public static string GetDefinitiveTechniqueIconName(string heroId) => "sprite_definitive_" + heroId.ToLowerInvariant();

    /// <summary>Returns the price of the hero's next level, or null at the highest level.</summary>
    public static IResourceUIModel[]? GetLevelUpCost(GorvashCharacterController hero) => hero.IsAtMaxLevel
        ? null
        : [.. hero.GetPriceForLevel(hero.Level).Select(cost => new BasicResourceUIModel(cost.Resource, cost.Amount))];
}
