/*
 * Puts the lobby's services within reach of a developer: heroes, skins, the hero road,
 * descriptions, tokens and enemies. Each class is one section of the menu; its writable properties
 * hold the input, and a press of a button runs a public method that can read them. Answers come
 * back as return values or through a pair of callbacks, one for success and one for failure. They
 * go to DebugOutput, except in SkillHacks, which writes to Log. The menu binds each button to an
 * Action, so a public method here must take no arguments and return nothing.
 */
using Gorvash.Sim;

namespace Gorvash.Debug;

/// <summary>Logs some results as errors although nothing is wrong, so that they stand out.</summary>
sealed class CharacterHacks(GorvashCharacterSystem heroes, CharacterUseCases useCases, StatProviderFactory stats, DebugOutput output)
    : ICheats
{
    /// <summary>
    /// The order matters: the first id is also the hero that PrintCharacter prints and the sample
    /// id in Find's error.
    /// </summary>
    static readonly string[] FirstHeroes = ["HERO_DIZ", "HERO_ZODO", "HERO_DUZI", "HERO_ZOVODO", "HERO_VEZEVIR", "HERO_RIDADEZ"];

    public string CharacterId { get; set; } = "HERO_DIZ";
    public string SkinId { get; set; } = "SKIN_DIZ_DEFAULT";
    public string SkillNodeId { get; set; } = "NODE_DIZ_EDGE";
    /// <summary>
    /// The menu draws an enum as a picker of its names. It throws for a property type it has no
    /// field for, so a new input must be a string, int, float, bool, int[] or enum.
    /// </summary>
    public EStatType Stat { get; set; } = EStatType.MaxHealth;
    public int Level { get; set; } = 1;

    public void SetSkin()
    {
        // Copied before the request, because a callback may run after the fields were edited, and
        // its message must name the ids that were sent.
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
        // An unlocked node ends here without a request. If the hero isn't found, the whole chain
        // is null and the pattern fails, so the request still goes out and the failure callback
        // can report the answer.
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
        // Find has already logged the error for an unknown id, so there is nothing left to do but
        // return.
        if (Find(CharacterId) is not { } hero) return;

        output.Error($"#Stats# Value for stat: {Stat} and level {Level} --> {hero.GetStatValueWithModifiersByLevel(Stat, Level)}");
    }

    public void TestStatProvidersForCharacter()
    {
        // This factory method returns a keyed collection, of which only the values are printed;
        // the definitive one returns rows that Print takes directly.
        if (Find(CharacterId) is { } hero) Print(stats.CreateStatProvidersForCharacter(hero).Values);
    }

    public void TestDefinitiveStatProvidersForCharacter()
    {
        foreach (var id in FirstHeroes)
        {
            output.Info("#STAT# Character " + id);
            // A missing hero doesn't stop the loop: its error appears between its heading and the
            // closing line, and the next id follows.
            if (Find(id) is { } hero) Print(stats.CreateDefinitiveStatProvidersForCharacter(hero));
            output.Info("#STAT# ------------------------");
        }
    }

    /// <summary>
    /// Reports a missing hero in one place, so that callers need only test for null.
    /// UnlockSkillNode asks the system directly instead, and so logs no such error.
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
            // Null and empty icons both print as "not found", so a row without an icon can be
            // spotted in the log.
            var icon = string.IsNullOrEmpty(row.Icon) ? "not found" : row.Icon;
            output.Info($"#STAT# Icon: {icon} - Name: {row.Name} - Amount:{row.Amount} - Next:{row.NextAmount}");
        }
    }
}

/// <summary>
/// Buys a hero on the road or logs its price. The purchase answers through callbacks, the price at
/// once.
/// </summary>
sealed class HeroRoadsHacks(HeroRoadsSystem road, DebugOutput output) : ICheats
{
    /// <summary>The game has only this one road of heroes.</summary>
    const string Road = HeroRoadsSystem.RoadId;

    public string CharacterId { get; set; } = "HERO_ZODO";

    public void PurchaseCharacter()
    {
        // The purchase may be answered after the field has changed, so both messages use this
        // copy.
        var hero = CharacterId;
        road.PurchaseCharacter(
            hero,
            message => output.Error($"Character {hero} purchased successfuly on road map {Road} message: {message}"),
            message => output.Error($"Error purchasing character {hero} on road map {Road} message: {message}"));
    }

    /// <summary>
    /// A null price selects the second text. Otherwise the line shows the resource of the full
    /// price, the held amount and the price in gems.
    /// </summary>
    public void LogPrice() => output.Info(road.GetPurchasePrices(CharacterId) is { } price
        ? $"Current price for character {CharacterId} on road {Road} is {price.Full.Resource} --> {price.Held} / gems --> {price.Gems} / "
        : $"Could not check price for character {CharacterId} on road {Road}");
}

/// <summary>
/// Logs descriptions of skills and relics as a player would read them, for whoever edits their texts or numbers. Levels count from 0.
/// A single description is logged as an error, so that it stands out.
/// </summary>
sealed class SkillHacks(GorvashGameStaticModel game, SkillLocalizationService skillTexts, RelicLocalizationService relicTexts) : ICheats
{
    public string RelicId { get; set; } = "RELIC_001";
    public int RelicLevel { get; set; }
    public string SkillId { get; set; } = "TALENT_EDGE";
    public int SkillLevel { get; set; }

    public void TestSkillLocalization() => Log.Error(skillTexts.GetSkillDescription(SkillId, SkillLevel));

    public void TestRelicLocalization() => Log.Error(relicTexts.GetRelicDescription(RelicId, RelicLevel));

    /// <summary>Logs all skills except those of relics, which have no texts of their own: the relic's text describes them.</summary>
    public void TestAllSkillsLocalization()
    {
        // Gathered into a set first, so that the filter below makes one lookup per skill instead
        // of searching each relic again.
        var ofRelics = game.AllRelics.SelectMany(relic => relic.Skills).ToHashSet();
        // The upper bound is exclusive, as levels count from 0: a skill with 3 levels logs 0, 1
        // and 2, and one with 0 levels logs nothing.
        foreach (var skill in game.skills.Values.Where(skill => !ofRelics.Contains(skill.id)))
            for (var level = 0; level < skill.levels; level++) Write(skillTexts.GetSkillDescription(skill.id, level));
    }

    public void TestAllRelicsLocalization()
    {
        foreach (var relic in game.AllRelics)
            for (var level = 0; level < relic.MaxLevel; level++) Write(relicTexts.GetRelicDescription(relic.Id, level));
    }

    /// <summary>
    /// Logs a description, or an error if its text is missing. The text's key stands in its place then, and ends in `_DESC`.
    /// </summary>
    static void Write(string description)
    {
        // Only the ending counts, and its case matters: "A_DESC" is logged as an error, while
        // "A_desc" or "A_DESC." passes as a description.
        if (description.EndsWith("_DESC", StringComparison.Ordinal)) Log.Error($"There is no text '{description}', which a screen shows.");
        else Log.Info(description);
    }
}

/// <summary>
/// Tries to buy a skin and reports through one of three messages: bought, failed, or not sent at
/// all.
/// </summary>
sealed class SkinHacks(SkinSystem skins, DebugOutput output) : ICheats
{
    public string SkinId { get; set; } = "SKIN_DIZ_SUNFLOWER";

    public void BuySkin()
    {
        // Keeps the id that was asked for, whatever is typed before the answer comes.
        var id = SkinId;
        var isSent = skins.TryBuySkin(
            id,
            message => output.Info($"Skin {id} purchased correctly message {message}"),
            message => output.Error($"Error on purchase skin {id} message {message}"));

        // The callbacks report on a purchase that was sent; this line covers the one that was
        // turned down beforehand.
        if (!isSent) output.Info($"The skin {id} is owned, too dear or not for sale.");
    }
}

sealed class TokenEntitiesHacks(TokenEntitySystem entities, DebugOutput output) : ICheats
{
    public string Id { get; set; } = "TOKEN_DIZ";
    public int TokensReceived { get; set; } = 10;

    public void LevelUp()
    {
        // Runs on each press, ahead of the request, and not once for the section.
        entities.Initialize();
        // The callbacks are handed an id of their own, so no local copy of the property is needed
        // for the messages.
        entities.LevelUp(
            Id,
            id => output.Info("#Token Entity# Level up token entity " + id),
            id => output.Error("#Token Entity# Error leveling up token entity " + id));
    }

    /// <summary>Prints the level and the tokens that the entity had before it received `TokensReceived` tokens.</summary>
    public void CalculatePreviousData()
    {
        // With no entity under this id, the button prints nothing.
        if (entities.Get(Id) is not { } entity) return;

        entity.CalculatePreviousData(TokensReceived, out var level, out var tokens);
        output.Info($"#Token Entity# Before {TokensReceived} tokens, {Id} was at level {level} with {tokens}");
    }

    /// <summary>Levels the entity up, and pays gems for the missing tokens. No screen offers that.</summary>
    public void PremiumLevelUp() => entities.PremiumLevelUp(
        Id,
        id => output.Info("#Token Entity# Bought a level for token entity " + id),
        id => output.Error("#Token Entity# Error buying a level for token entity " + id));
}

sealed class EnemiesHacks(EnemyService enemies, DebugOutput output) : ICheats
{
    public void PrintEnemy()
    {
        // One line for each model; an empty collection prints nothing.
        foreach (var enemy in enemies.GetAllModels()) output.Info("#ENEMY HACKS# characterd id " + enemy.Id);
    }
}
