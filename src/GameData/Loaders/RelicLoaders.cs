/*
 * Turns the game data's records on relics and shops into assets for a match: rarity odds, lists of
 * relics on offer, shop settings and the relics themselves. Each loader works in two steps:
 * GetAllModels pairs a record with its id, and Transform builds the asset from one record. The
 * loaders only read the shared game data.
 */
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.GameData;

sealed class RelicConstantsDynamicAssetLoader(GorvashGameStaticModel data) : IDynamicAssetLoader<GameRelicConstantsStaticModel>
{
    public IEnumerable<(string, GameRelicConstantsStaticModel)> GetAllModels() =>
        data.relicConstansts.Values.Select(record => (record.id, record));

    /// <summary>
    /// The position in the list stands for the phase, so index 0 holds the odds of phase 1.
    /// </summary>
    public Asset Transform(GameRelicConstantsStaticModel record) => new RelicConstantsData
    {
        probabilitiesByPhase = [Odds(record.probabilityPhase1), Odds(record.probabilityPhase2), Odds(record.probabilityPhase3)],
    };

    /// <summary>
    /// Chances are matched to rarities by position, in ascending order of the enum's values. The
    /// result is indexed by the rarity's number, not by that position.
    /// </summary>
    static RarityProbabilities Odds(float[]? chances)
    {
        var odds = new RarityProbabilities();
        // Zip stops at the shorter side: with two chances, only the two lowest rarities are set,
        // and chances beyond the last rarity are dropped.
        foreach (var (rarity, chance) in Enum.GetValues<eRelicRarity>().Zip(chances.ToFPArray()))
            odds.probabilitiesByRarity[(int)rarity] = chance;
        return odds;
    }
}

/// <summary>Builds the lists of relics that shops can offer. A list has every relic that it doesn't ban, in the document's order.</summary>
sealed class ShopListGeneratorDynamicAssetLoader(GorvashGameStaticModel data) : IDynamicAssetLoader<GameShopListGeneratorStaticModel>
{
    public IEnumerable<(string, GameShopListGeneratorStaticModel)> GetAllModels() =>
        data.shopListGenerators.Values.Select(record => (record.id, record));

    /// <summary>
    /// With relics A, B and C and a ban on B, the list is A, C. No bans at all means that every
    /// relic is allowed.
    /// </summary>
    public Asset Transform(GameShopListGeneratorStaticModel record) => new ShopListGenerator
    {
        RelicsToCreate = record.relics_to_create,
        RelicsAllowed = [.. data.relics.Keys.Except(record.banned_relics ?? [])],
    };
}

sealed class ShopSettingsDynamicAssetLoader(GorvashGameStaticModel data) : IDynamicAssetLoader<GameShopSettingsStaticModel>
{
    public IEnumerable<(string, GameShopSettingsStaticModel)> GetAllModels() =>
        data.shopSettings.Values.Select(record => (record.id, record));

    /// <summary>
    /// A missing inner list becomes an empty one instead of being left out, so the later lists keep
    /// their index.
    /// </summary>
    public Asset Transform(GameShopSettingsStaticModel record) => new ShopData
    {
        ShopDuration = record.shop_duration.ToFP(),
        RefreshCosts = [.. (record.refresh_costs ?? []).Select(costs => costs ?? [])],
    };
}

sealed class RelicDynamicAssetLoader(GorvashGameStaticModel data) : IDynamicAssetLoader<RelicStaticModel>
{
    public IEnumerable<(string, RelicStaticModel)> GetAllModels() => data.AllRelics.Select(relic => (relic.Id, relic));

    public Asset Transform(RelicStaticModel relic) => new RelicData
    {
        id = relic.Id,
        skillDatasIds = [.. relic.Skills],
        costByLevel = [.. relic.CostByLevel],
        rarity = relic.Rarity,
        maxLevel = relic.MaxLevel,
        neededRelics = [.. relic.NeededRelics],
        anyNeededRelics = [.. relic.AnyNeededRelics],
        bannedRelics = [.. relic.BannedRelics],
        minEloNeeded = data.eloRanges.Find(relic.MinEloRangeNeeded)?.min_elo ?? 0,
        unlockedByHeroes = [.. relic.UnlockByHeroes],
    };
}
