/*
 * Turns each relic of the game data into a RelicData asset that is listed under the relic's own
 * id.
 */
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.GameData;

sealed class RelicDynamicAssetLoader(GorvashGameStaticModel data) : IDynamicAssetLoader<RelicStaticModel>
{
    public IEnumerable<(string, RelicStaticModel)> GetAllModels() => data.AllRelics.Select(relic => (relic.Id, relic));

    /// <summary>
    /// The required rating is that of the Elo range which the relic names; a range that isn't found
    /// gives 0.
    /// </summary>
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
