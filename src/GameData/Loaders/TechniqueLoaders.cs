/*
 * Turns techniques into assets, with one loader for ultimates and one for basic techniques; each
 * takes only the records of its own TechniqueType. Transform first asks OfSubtype for an empty
 * asset of the right class, and replaces a null with a default class after logging an error. It
 * then fills in the common fields and passes the technique's own values to SetData.
 */
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.GameData;

/// <summary>Builds the assets of ultimates. Each hero's ultimate has a class of its own.</summary>
sealed class DefinitiveTechniqueDynamicAssetLoader(GorvashGameStaticModel data) : IDynamicAssetLoader<TechniqueStaticModel>
{
    /// <summary>The classes of ultimates, by subtype: "DEFINITIVE_DIZ" is a `DizDefinitiveTechniqueData`.</summary>
    static readonly Dictionary<string, Type> Classes = typeof(DefinitiveTechniqueData).Assembly.GetTypes()
        .Where(type => type.IsSubclassOf(typeof(DefinitiveTechniqueData)) && !type.IsAbstract)
        .ToDictionary(type => $"DEFINITIVE_{type.Name.Replace(nameof(DefinitiveTechniqueData), "").ToUpperInvariant()}");

    public IEnumerable<(string, TechniqueStaticModel)> GetAllModels() => data.techniques.Values
        .Where(record => record.TechniqueType == TechniqueStaticModel.DEFINITIVE_TYPE)
        .Select(record => (record.Id, new TechniqueStaticModel(record)));

    public Asset Transform(TechniqueStaticModel technique)
    {
        var asset = OfSubtype(technique);
        if (asset is null)
        {
            Log.Error($"DefinitiveTechnique {technique.Id} doesn't have a correct {technique.TechniqueSubtype}. "
                + "The correct types are the characters in UPPERCASE.");
            // The substitute keeps the id and values of the technique, so references to that id
            // still find an asset.
            asset = new ZodoDefinitiveTechniqueData();
        }

        asset.id = technique.Id;
        asset.delayAnimation = technique.DelayAnimation.ToFP();
        asset.attackPrototypePath = technique.AttackPrototype ?? "";
        asset.keepAutoAttack = technique.KeepAutoAttack;
        asset.blockMovementDuringDefinitiveDelay = technique.BlockMovement;
        // An ArgumentException from SetData says nothing about which technique it came from, so it
        // is wrapped in a GameDataException that names the id.
        try
        {
            asset.SetData(technique.DictionaryFloats, [.. technique.StatEffects], [.. technique.AlteredStates]);
        }
        catch (ArgumentException error)
        {
            throw new GameDataException($"The technique {technique.Id} can't be used. {error.Message}", error);
        }
        return asset;
    }

    /// <summary>
    /// Creates a new instance on each call, through the parameterless constructor that each class
    /// in the table must therefore have. The lookup is case-sensitive: "DEFINITIVE_ZODO" gives a
    /// ZodoDefinitiveTechniqueData, "definitive_zodo" gives null.
    /// </summary>
    internal static DefinitiveTechniqueData? OfSubtype(TechniqueStaticModel technique)
    {
        // A missing subtype is looked up as "", which is never a key, because each key starts with
        // "DEFINITIVE_".
        var known = Classes.TryGetValue(technique.TechniqueSubtype ?? "", out var type);
        return known ? (DefinitiveTechniqueData)Activator.CreateInstance(type!)! : null;
    }
}

/// <summary>Builds the assets of basic techniques. The subtype of each decides its class.</summary>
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
            Log.Error($"AutoTechnique {technique.Id} has the unknown subtype {technique.TechniqueSubtype}. It will not fly.");
            // This instance doesn't get a projectileSpeed, not even if the technique has one, as
            // only OfSubtype sets it.
            asset = new ProjectileAutoTechniqueData();
        }

        asset.id = technique.Id;
        asset.delayAnimation = technique.DelayAnimation.ToFP();
        asset.attackPrototype = technique.AttackPrototype ?? "";
        asset.SetData(technique.DictionaryFloats, [.. technique.AlteredStates]);
        return asset;
    }

    /// <summary>
    /// Sets the fields that only some classes have. Guided projectiles take an acceleration and a
    /// top speed instead of one fixed speed.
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
