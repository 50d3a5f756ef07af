/*
 * Turns each altered-state record into a match asset keyed by the record's id.
 */
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.GameData;

sealed class AlteredStatesDynamicAssetLoader(GorvashGameStaticModel data) : IDynamicAssetLoader<AlteredStatesStaticModel>
{
    public IEnumerable<(string, AlteredStatesStaticModel)> GetAllModels() =>
        data.alteredStates.Values.Select(record => (record.id, new AlteredStatesStaticModel(record)));

    public Asset Transform(AlteredStatesStaticModel state)
    {
        // Only Burn has a class of its own. Every other type becomes a plain AlteredStateData, and
        // the fields below are set on both.
        var asset = state.Type == eAlteredStateType.Burn ? new BurnAlteredStateData() : new AlteredStateData();
        asset.id = state.Id;
        asset.canAttack = state.CanAttack;
        asset.SetData(state.StatEffects, state.StatusStatEffects);
        return asset;
    }
}
