/*
 * Picks the techniques of the AUTO type out of the table and turns each into an asset keyed by its
 * id. Transform gets an instance from OfSubtype, which sets the subtype's own fields, and then
 * fills in what all subtypes share.
 */
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.GameData;

/// The basic techniques; the subtype of each chooses its class.
sealed class AutoTechniqueDynamicAssetLoader(GorvashGameStaticModel data) : IDynamicAssetLoader<TechniqueStaticModel>
{
    public IEnumerable<(string, TechniqueStaticModel)> GetAllModels() => data.techniques.Values
        .Where(record => record.TechniqueType == TechniqueStaticModel.AUTO_TYPE)
        .Select(record => (record.Id, new TechniqueStaticModel(record)));

    public Asset Transform(TechniqueStaticModel technique)
    {
        var asset = OfSubtype(technique);
        if (asset is null)
        {
            // The error is only logged, so one bad record doesn't stop the loading of the others.
            // The substitute gets no projectileSpeed here.
            Log.Error($"AutoTechnique {technique.Id} has the unknown subtype {technique.TechniqueSubtype}. It will not fly.");
            asset = new ProjectileAutoTechniqueData();
        }

        asset.id = technique.Id;
        asset.delayAnimation = technique.DelayAnimation.ToFP();
        asset.attackPrototype = technique.AttackPrototype ?? "";
        asset.SetData(technique.DictionaryFloats, [.. technique.AlteredStates]);
        return asset;
    }

    /// <summary>
    /// Returns null for an unknown subtype. The match is exact, so "melee" is unknown while "MELEE"
    /// is not.
    /// </summary>
    internal static AutoTechniqueData? OfSubtype(TechniqueStaticModel technique) => technique.TechniqueSubtype switch
    {
        "PROJECTILE" => new ProjectileAutoTechniqueData { projectileSpeed = technique.ProjectileSpeed.ToFP() },
        "BALLISTIC" => new BallisticAutoTechniqueData { projectileSpeed = technique.ProjectileSpeed.ToFP() },
        "MELEE" => new MeleeAutoTechniqueData(),
        "GUIDED" => new GuidedAutoTechniqueData
        {
            projectileAcceleration = technique.ProjectileAcceleration.ToFP(),
            projectileMaxSpeed = technique.ProjectileMaxSpeed.ToFP(),
        },
        _ => null,
    };
}
