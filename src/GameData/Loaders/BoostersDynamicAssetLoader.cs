/*
 * Turns each booster record into a BoosterData asset keyed by the record's id. The duration is
 * converted with ToFP, whereas the lifetime is copied as it is.
 */
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.GameData;

internal sealed class BoostersDynamicAssetLoader(GorvashGameStaticModel data) : IDynamicAssetLoader<BoosterStaticModel>
{
    public IEnumerable<(string, BoosterStaticModel)> GetAllModels() =>
        data.boosters.Values.Select(record => (record.id, new BoosterStaticModel(record)));

    public Asset Transform(BoosterStaticModel booster) => new BoosterData
    {
        id = booster.Id,
        alteredStateType = booster.AlteredStateToApply,
        duration = booster.Duration.ToFP(),
        lifeTime = booster.LifeTime,
    };
}
