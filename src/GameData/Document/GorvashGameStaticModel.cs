/*
 * Adds the game's own tables to the general ones and gives most of them a look-up by id. From
 * creates a model and runs the inherited Load, which discovers the public table fields declared
 * here. The look-ups use this class's Find, which logs a miss but does not raise MissingStatic, or
 * go straight to the table and stay silent. To add a table, declare a public field whose text is
 * its kind in the document.
 */
using Gorvash.Economy;
using Gorvash.Lockstep;

namespace Gorvash.GameData;

/// <summary>
/// All static data of the game. A look-up that finds nothing returns null. It also logs an error, except for skill trees and seasons.
/// </summary>
public sealed class GorvashGameStaticModel
    : GameStaticModel<GorvashInGameStaticModel, GorvashResourcesStaticModel, GorvashQuestStaticModel, GorvashQuestGroupStaticModel>
{
    public readonly RecordTable<GameGorvashCharacterStaticModel> gorvashCharacters = new("gorvashCharacters");
    /// <summary>
    /// The field and the kind differ by an "s": the document's key is "gorvashCharactersSettings",
    /// and only that text matters for loading.
    /// </summary>
    public readonly RecordTable<GameGorvashCharacterSettingsStaticModel> gorvashCharacterSettings = new("gorvashCharactersSettings");
    public readonly RecordTable<GameTokenEntityStaticModel> tokenEntities = new("tokenEntities");
    public readonly RecordTable<GameSkillTreeStaticModel> skillTrees = new("skillTrees");
    /// <summary>
    /// Skill nodes are looked up without logging, like the trees.
    /// </summary>
    public readonly RecordTable<GameSkillNodeStaticModel> skillNodes = new("skillNodes");
    public readonly RecordTable<GameHeroRoadStaticModel> heroRoads = new("heroRoads");
    public readonly RecordTable<GameSeasonPassEventStaticModel> seasonPass = new("seasonPass");
    public readonly RecordTable<GameSeasonPassRewardStaticModel> seasonPassRewards = new("seasonPassRewards");
    public readonly RecordTable<GameStatsStaticModel> stats = new("stats");
    public readonly RecordTable<GameEnemyStaticModel> enemies = new("enemies");
    public readonly RecordTable<GameSkinsStaticModel> skins = new("skins");
    public readonly RecordTable<GameAlteredStatesStaticModel> alteredStates = new("alteredStates");
    public readonly RecordTable<GameTechniqueStaticModel> techniques = new("techniques");
    public readonly RecordTable<GameSkillStaticModel> skills = new("skills");
    public readonly RecordTable<GameSkillLevelDataStaticModel> skillsLevelData = new("skillsLevelData");
    public readonly RecordTable<GameRelicStaticModel> relics = new("relics");
    /// <summary>
    /// Loading goes by the text "relicConstants", not by the field's spelling.
    /// </summary>
    public readonly RecordTable<GameRelicConstantsStaticModel> relicConstansts = new("relicConstants");
    public readonly RecordTable<GameShopListGeneratorStaticModel> shopListGenerators = new("shopListGenerators");
    public readonly RecordTable<GameShopSettingsStaticModel> shopSettings = new("shopSettings");
    public readonly RecordTable<GameWaveStaticModel> waves = new("waves");
    public readonly RecordTable<GameMatchmakingStaticModel> matchmaking = new("matchmaking");
    public readonly RecordTable<GameMatchConfigStaticModel> matchConfig = new("matchConfig");
    public readonly RecordTable<GameEloRangeStaticModel> eloRanges = new("eloRanges");
    /// <summary>
    /// No look-up method here covers the onboarding tables, so callers read these fields themselves
    /// and handle a missing id.
    /// </summary>
    public readonly RecordTable<GameOnboardingLocalMatchStaticModel> onboardingMatches = new("onboardingMatches");
    public readonly RecordTable<GameOnboardingLocalMatchRewardStaticModel> onboardingMatchesRewards = new("onboardingMatchesRewards");
    public readonly RecordTable<GameBoosterStaticModel> boosters = new("boosters");
    public readonly RecordTable<GameBotGeneratorStaticModel> bots = new("bots");
    public readonly RecordTable<GameScheduleStaticModel> schedule = new("schedule");
    public readonly RecordTable<GameScheduleIdsStaticModel> scheduleIds = new("scheduleIds");
    public readonly RecordTable<GameEloRewardStaticModel> eloRewards = new("eloRewards");
    public readonly RecordTable<GameCodexRewardsStaticModel> codexRewards = new("codexRewards");
    public readonly RecordTable<GameFriendshipRewardStaticModel> friendshipRewards = new("friendshipRewards");
    /// <summary>
    /// News and offers likewise have no look-up method here; they are reached through their fields.
    /// </summary>
    public readonly RecordTable<GameNewsStaticModel> news = new("news");
    public readonly RecordTable<GameOfferStaticModel> offers = new("offers");

    public static GorvashGameStaticModel From(GameDataDocument document)
    {
        // The model is returned only after Load succeeds, so a caller never gets one that is
        // partly filled.
        var model = new GorvashGameStaticModel();
        // Passes the parsed tables, which avoids parsing the document's text again.
        model.Load(document.GameData);
        return model;
    }

    /// <summary>
    /// A miss for "duzi" logs "#CHARACTER# Did not find game static model for character duzi".
    /// </summary>
    public GameGorvashCharacterStaticModel? GetGorvashCharacter(string? id) => Find(gorvashCharacters, id, "CHARACTER", " for character ");

    public GameGorvashCharacterSettingsStaticModel? GetGorvashCharacterSettings(string? id) =>
        Find(gorvashCharacterSettings, id, "Character settings", " for character settings ");

    public GameTokenEntityStaticModel? GetTokenEntity(string? id) => Find(tokenEntities, id, "Token Entities", " for token entity ");

    /// <summary>
    /// Goes to the table directly, so a missing tree is an ordinary result that the caller must
    /// test for.
    /// </summary>
    public GameSkillTreeStaticModel? GetSkillTree(string? id) => skillTrees.Find(id);

    public GameSkillNodeStaticModel? GetSkillNode(string? id) => skillNodes.Find(id);

    public GameHeroRoadStaticModel? GetHeroRoad(string? id) => Find(heroRoads, id, "HERO ROAD", " for hero road ");

    /// <summary>
    /// A missing season gives null without a log entry, and so does a missing season reward below.
    /// </summary>
    public GameSeasonPassEventStaticModel? GetSeasonPass(string? id) => seasonPass.Find(id);

    public GameSeasonPassRewardStaticModel? GetSeasonPassReward(string? id) => seasonPassRewards.Find(id);

    public GameStatsStaticModel? GetStats(string? id) => Find(stats, id, "STATS", " for stat ");

    public GameEnemyStaticModel? GetEnemy(string? id) => Find(enemies, id, "ENEMIES", " for enemy ");

    /// <summary>
    /// Misses are logged under the tag CHARACTERS, so search the log for that and "for skin".
    /// </summary>
    public GameSkinsStaticModel? GetSkin(string? id) => Find(skins, id, "CHARACTERS", " for skin ");

    /// <summary>
    /// Without a description the log entry holds only the tag and the general text, not the id.
    /// </summary>
    public GameAlteredStatesStaticModel? GetAlteredStates(string? id) => Find(alteredStates, id, "ALTERED STATES");

    public GameTechniqueStaticModel? GetTechnique(string? id) => Find(techniques, id, "TECHNIQUES", " for technique ");

    public GameSkillStaticModel? GetSkill(string? id) => Find(skills, id, "SKILL", " for skill ");

    /// <summary>
    /// SkillChecks passes this method to SkillStaticModel as the source of level data, after making
    /// sure that all the level ids exist.
    /// </summary>
    public GameSkillLevelDataStaticModel? GetSkillLevelData(string? id) =>
        Find(skillsLevelData, id, "SKILL LEVEL DATA", " for skill level data ");

    public GameRelicStaticModel? GetRelic(string? id) => Find(relics, id, "RELIC", " for relic ");

    /// <summary>
    /// The description has no space at its end, so the id is left out of the log. The tag is shared
    /// with GetRelic, and only the description tells the two apart.
    /// </summary>
    public GameRelicConstantsStaticModel? GetRelicConstants(string? id) => Find(relicConstansts, id, "RELIC", " for relic constants");

    public GameShopListGeneratorStaticModel? GetShopListGenerator(string? id) =>
        Find(shopListGenerators, id, "SHOP LIST GENERATOR", " for generator ");

    public GameShopSettingsStaticModel? GetShopSettings(string? id) => Find(shopSettings, id, "SHOP SETTINGS");

    public GameWaveStaticModel? GetWave(string? id) => Find(waves, id, "WAVE", " for wave ");

    public GameMatchmakingStaticModel? GetMatchmakingSettings(string? id) =>
        Find(matchmaking, id, "Matchmaking settings", " for matchmaking settings ");

    public GameMatchConfigStaticModel? GetMatchConfigStaticModel(string? id) =>
        Find(matchConfig, id, "Match settings", " for match settings ");

    public GameEloRangeStaticModel? GetEloRange(string? id) => Find(eloRanges, id, "ELO_RANGE", " for elo range ");

    /// <summary>
    /// The description is as general as the one for bots, so only the tag shows which table missed.
    /// </summary>
    public GameBoosterStaticModel? GetBooster(string? id) => Find(boosters, id, "Boosters", " for id ");

    public GameBotGeneratorStaticModel? GetBot(string? id) => Find(bots, id, "Bot", " for id ");

    /// <summary>
    /// Shares its tag and description with the look-up below, so the two log the same entry for the
    /// same id.
    /// </summary>
    public GameScheduleStaticModel? GetScheduleSettings(string? id) => Find(schedule, id, "SCHEDULE", " ");

    public GameScheduleIdsStaticModel? GetScheduleIdsSettings(string? id) => Find(scheduleIds, id, "SCHEDULE", " ");

    public GameEloRewardStaticModel? GetEloReward(string? id) => Find(eloRewards, id, "ELO_REWARDS", " for elo rewards ");

    public GameCodexRewardsStaticModel? GetCodexReward(string? id) => Find(codexRewards, id, "CODEX_REWARDS", " for codex rewards ");

    public GameFriendshipRewardStaticModel? GetFriendshipReward(string? id) =>
        Find(friendshipRewards, id, "FRIENDSHIP_REWARDS", " for friendship rewards ");

    /// <summary>Returns a record, or logs an error and returns null. If the description ends in a space, the id follows it.</summary>
    static T? Find<T>(RecordTable<T> table, string? id, string tag, string description = "") where T : class
    {
        // Both a null id and an unknown one are left to the table's own Find. The description
        // brings its own leading space, because the message adds none: " " with the id "x" ends
        // the entry in "model x".
        var record = table.Find(id);
        if (record is null) Log.Error($"#{tag}# Did not find game static model{description}{(description.EndsWith(' ') ? id : "")}");
        return record;
    }
}
