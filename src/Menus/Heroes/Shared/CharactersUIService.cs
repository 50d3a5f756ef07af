using Gorvash.Client;

namespace Gorvash.Menus;

/// <summary>What every screen about a hero tells of it.</summary>
sealed class CharactersUIService(GorvashCharacterSystem heroes, GorvashGameStaticModel game, Texts texts)
{
    /// <summary>For an id that has come from the roster.</summary>
    public GorvashCharacterController GetHero(string heroId) =>
        heroes.FindCharacterById(heroId) ?? throw new ArgumentException($"The roster has no hero '{heroId}'.");

    public string GetName(string heroId) => texts.In("CHARACTERS").Get($"{heroId}_NAME");

    public string GetLore(string heroId) => texts.In("CHARACTERS").Get($"{heroId}_LORE");

    public string GetArchetypeName(string archetypeId) => texts.In("ARCHETYPES").Get($"{archetypeId}_NAME");

    public BaseArsenalUIModel GetArsenal(string heroId) =>
        new(heroId, game.GetSkillStaticModel(GetHero(heroId).Model.StaticModel.PasiveSkill)?.IconName);

    public static string GetBasicTechniqueIconName(string heroId) => "sprite_basic_attack_" + heroId.ToLowerInvariant();

    public static string GetDefinitiveTechniqueIconName(string heroId) => "sprite_definitive_" + heroId.ToLowerInvariant();

    /// <summary>None at the last level.</summary>
    public static IResourceUIModel[]? GetLevelUpCost(GorvashCharacterController hero) => hero.IsAtMaxLevel
        ? null
        : [.. hero.GetPriceForLevel(hero.Level).Select(cost => new BasicResourceUIModel(cost.Resource, cost.Amount))];
}
