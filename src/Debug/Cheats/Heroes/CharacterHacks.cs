/*
 * Lets a developer try skins, skill nodes and stats on a hero picked by its id. The properties are
 * the input, and each public method reads what it needs when its button is pressed. Changes go
 * through CharacterUseCases and answer in callbacks, while the printing methods look the hero up
 * through Find and write at once.
 */
using Gorvash.Client;
using Gorvash.Sim;

namespace Gorvash.Workshop;

/// What is logged as an error here is so in order to stand out.
sealed class CharacterHacks(GorvashCharacterSystem heroes, CharacterUseCases useCases, StatProviderFactory stats, DebugOutput output)
    : ICheats
{
    /// <summary>
    /// PrintCharacter uses only the first id, which is also Find's example of a valid one.
    /// </summary>
    static readonly string[] FirstHeroes = ["HERO_DIZ", "HERO_ZODO", "HERO_DUZI", "HERO_ZOVODO", "HERO_VEZEVIR", "HERO_RIDADEZ"];

    public string CharacterId { get; set; } = "HERO_DIZ";
    public string SkinId { get; set; } = "SKIN_DIZ_DEFAULT";
    public string SkillNodeId { get; set; } = "NODE_DIZ_EDGE";
    public EStatType Stat { get; set; } = EStatType.MaxHealth;
    public int Level { get; set; } = 1;

    public void SetSkin()
    {
        // The callbacks capture these locals and not the properties, so a later edit can't change
        // which ids a message names.
        var (hero, skin) = (CharacterId, SkinId);
        useCases.SelectSkinForCharacter(
            hero,
            skin,
            message => output.Error($"Skin {skin} set successfuly on character {hero} message: {message}"),
            message => output.Error($"Error while set Skin {skin} on character {hero} message: {message}"));
    }

    public void UnlockSkillNode()
    {
        var (hero, node) = (CharacterId, SkillNodeId);
        // Skips the request only for a node known to be unlocked. An unknown hero gives null,
        // which doesn't match, so the request is still made.
        if (heroes.FindCharacterById(hero)?.SkillTree.Find(node) is { IsUnlocked: true })
        {
            output.Info($"{hero} has {node} already.");
            return;
        }

        useCases.UnlockCharacterSkillNode(
            hero,
            node,
            message => output.Error($"Skill node {node} unlocked successfuly on character {hero} message: {message}"),
            message => output.Error($"Error while unlocking skill node {node} on character {hero} message: {message}"));
    }

    public void PrintCharacter()
    {
        if (Find(FirstHeroes[0]) is not { } hero) return;

        output.Info("#CHARACTER HACKS# characterd id " + hero.Id);
        output.Info("#CHARACTER HACKS# characterd skill tree " + hero.SkillTree);
    }

    public void GetStatModifiersForCharacter()
    {
        if (Find(CharacterId) is not { } hero) return;

        output.Error($"#Stats# Value for stat: {Stat} and level {Level} --> {hero.GetStatValueWithModifiersByLevel(Stat, Level)}");
    }

    public void TestStatProvidersForCharacter()
    {
        // Prints nothing for an unknown hero beyond the error that Find logs.
        if (Find(CharacterId) is { } hero) Print(stats.CreateStatProvidersForCharacter(hero).Values);
    }

    public void TestDefinitiveStatProvidersForCharacter()
    {
        foreach (var id in FirstHeroes)
        {
            output.Info("#STAT# Character " + id);
            // An unknown id costs only its own rows; the loop goes on to the next hero.
            if (Find(id) is { } hero) Print(stats.CreateDefinitiveStatProvidersForCharacter(hero));
            output.Info("#STAT# ------------------------");
        }
    }

    /// <summary>
    /// Logs the error itself, so a caller that gets null can simply stop.
    /// </summary>
    GorvashCharacterController? Find(string id)
    {
        var hero = heroes.FindCharacterById(id);
        if (hero is null) output.Error($"#CHARACTER HACKS# There is no hero '{id}'. Their ids look like {FirstHeroes[0]}.");
        return hero;
    }

    void Print(IEnumerable<StatProvider> rows)
    {
        foreach (var row in rows)
        {
            // Covers null as well as empty, so the row never shows a blank icon.
            var icon = string.IsNullOrEmpty(row.Icon) ? "not found" : row.Icon;
            output.Info($"#STAT# Icon: {icon} - Name: {row.Name} - Amount:{row.Amount} - Next:{row.NextAmount}");
        }
    }
}
