using Gorvash.Lockstep;

namespace Gorvash.GameData;

/// Makes the simulation's assets of one kind from the game data.
interface IDynamicAssetLoader<TModel>
{
    /// In the document's order, each with the path under which the match will look for its asset.
    IEnumerable<(string Key, TModel Model)> GetAllModels();

    /// Always a new asset.
    Asset Transform(TModel model);
}
