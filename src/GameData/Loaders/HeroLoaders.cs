/*
 * Builds the assets of heroes and bots, and the one with what all heroes share. For bots,
 * DynamicAssetService goes through GetAllModels and Transform. For a player's hero it calls
 * Transform directly, on a loader with an empty list of bots.
 */
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.GameData;

/// <summary>
/// Builds the assets of heroes. Every client builds those of the bots itself. Each player's client builds
/// that of its own hero, and sends it to the others.
/// </summary>
sealed class CharacterDynamicAssetLoader(GorvashGameStaticModel data, IReadOnlyList<BotModel> bots)
    : IDynamicAssetLoader<HeroLoadout>
{
    /// <summary>
    /// The key is the CharacterDataId that BotData also carries, which ties a bot to its hero. If
    /// two bots have the same one, DynamicAssetService keeps the first hero and logs an error for
    /// the second.
    /// </summary>
    public IEnumerable<(string, HeroLoadout)> GetAllModels() => bots.Select(bot => (bot.CharacterDataId, bot.Hero));

    /// <summary>
    /// Leaves Path unset. LoadAllAssets sets it for bots, and for a player's hero the path travels
    /// in the commands beside the payload.
    /// </summary>
    public Asset Transform(HeroLoadout loadout)
    {
        var hero = data.FindCharacterStaticModelById(loadout.HeroId) ?? throw new GameDataException(
            $"There is no hero \"{loadout.HeroId}\". Choose one of {string.Join(", ", data.gorvashCharacters.Keys)}.");

        // The loadout's skin comes before the hero's default. Only null falls through, so an empty
        // SkinId is kept.
        return new CharacterData
        {
            Id = hero.Id,
            Level = loadout.Level,
            Elo = loadout.Elo,
            SkinId = loadout.SkinId ?? hero.DefaultSkin ?? "",
            ShopGeneratorId = hero.ShopGeneratorId ?? "",
            PassiveSkillId = hero.PasiveSkill ?? "",
            SkillTreeIds = [.. loadout.SkillIds],
            InitialStatValues =
            [
                .. Enum.GetValues<EStatType>().Select(stat =>
                    new InitialStatValue { Type = stat, InitialValue = hero.GetStatValueByLevel(stat, loadout.Level).ToFP() }),
            ],
        };
    }
}

/// <summary>Builds the asset that all heroes share, with their settings and the limits of their stats.</summary>
sealed class CharacterCommonDataDynamicLoader(GorvashGameStaticModel data) : IDynamicAssetLoader<StatsStaticModel>
{
    const string Limits = CharacterConstants.CHARACTER_COMMON_DATA;

    /// <summary>
    /// Limits are mandatory here, unlike those of the enemies: without them this throws, and no
    /// assets are returned for the match.
    /// </summary>
    public IEnumerable<(string, StatsStaticModel)> GetAllModels() =>
        [(Limits, data.GetStatsLimits(Limits) ?? throw Missing(data.stats, Limits))];

    public Asset Transform(StatsStaticModel limits)
    {
        // The model holds only the limits, so the settings are fetched here, from a table of their
        // own.
        var settings = data.GetGorvashCharacterSettings(StaticViews.DefaultSettings)
            ?? throw Missing(data.gorvashCharacterSettings, StaticViews.DefaultSettings);

        return new CharacterCommonData
        {
            CharacterPointsOnDefeat = settings.characterPointsOnDefeat.ToFP(),
            CharacterSoulsOnDefeat = settings.characterSoulsOnDefeat.ToFP(),
            MultipleAttackCadence = settings.multipleAttackCadence.ToFP(),
            InitialPoints = settings.initialPoints,
            InitialSouls = settings.initialSouls,
            StatLimits = limits.ToLimits(),
        };
    }

    static GameDataException Missing(IRecordTable table, string id) =>
        new($"No match can start without the record \"{id}\" of \"{table.Kind}\". Add it to the game data.");
}

sealed class BotsDynamicAssetLoader(IReadOnlyList<BotModel> bots) : IDynamicAssetLoader<BotModel>
{
    public IEnumerable<(string, BotModel)> GetAllModels() => bots.Select(bot => (bot.ID, bot));

    /// <summary>
    /// The spreads copy both lists of relics, so later changes to the bot's lists don't reach the
    /// asset.
    /// </summary>
    public Asset Transform(BotModel bot) => new BotData
    {
        Id = bot.ID,
        CharacterDataId = bot.CharacterDataId,
        BotName = bot.Name,
        PathfindingType = bot.PathfindingType,
        DefinitiveTechniqueStrategy = bot.DefinitiveTechniqueStrategy,
        ShoppingStrategy = bot.ShoppingStrategy,
        TargetMovementStrategy = bot.TargetMovementStrategy,
        BannedRelics = [.. bot.BannedRelics],
        PrioritizedRelics = [.. bot.PrioritizedRelics],
        Temper = AssetRef<AIBlackboardInitializer>.Static(bot.Temper ?? ""),
    };
}
