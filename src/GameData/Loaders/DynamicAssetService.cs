using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.GameData;

/// <summary>Builds the assets that a match needs from the game data. Nothing is kept from one match to the next.</summary>
public sealed class DynamicAssetService(GorvashGameStaticModel data)
{
    /// <summary>Builds the assets that are the same for every client of a match. If two have the same key, the first one is kept.</summary>
    /// <exception cref="GameDataException"/>
    public AssetDatabase Load(IReadOnlyList<BotModel>? bots = null)
    {
        var assets = new OrderedDictionary<string, Asset>();
        foreach (var asset in GetCommonAssets(bots ?? []))
        {
            if (string.IsNullOrEmpty(asset.Path)) Log.Error($"Empty Key {asset.Path}. Value: {asset.Path}");
            else if (!assets.TryAdd(asset.Path, asset)) Log.Error($"Key {asset.Path} duplicated. Value: {asset.Path}");
        }

        Log.Info($"#Dynamic Assets# Loaded {assets.Count} assets into DynamicAssetDB.");
        return AssetDatabase.Dynamic(assets.Values);
    }

    /// <summary>Sends a player's hero into the running match as commands, since only its owner's game knows it.</summary>
    public void SendCharacterDynamicAsset(Session session, PlayerRef player, HeroLoadout hero)
    {
        foreach (var part in HeroMessages(player, hero)) session.SendCommand(player, part);
    }

    public InjectAssetCommand[] HeroMessages(PlayerRef player, HeroLoadout hero)
    {
        var payload = AssetInjectionUtility.SerializeAsset(new CharacterDynamicAssetLoader(data, []).Transform(hero));
        return AssetInjectionUtility.Parts(CharacterConstants.GetPlayerId(player), payload);
    }

    Asset[] GetCommonAssets(IReadOnlyList<BotModel> bots) =>
    [
        .. LoadAllAssets(new EnemyDynamicAssetLoader(data)),
        .. LoadAllAssets(new EnemyCommonDataDynamicLoader(data)),
        .. LoadAllAssets(new CharacterCommonDataDynamicLoader(data)),
        .. LoadAllAssets(new AlteredStatesDynamicAssetLoader(data)),
        .. LoadAllAssets(new SkillDynamicAssetLoader(data)),
        .. LoadAllAssets(new RelicDynamicAssetLoader(data)),
        .. LoadAllAssets(new RelicConstantsDynamicAssetLoader(data)),
        .. LoadAllAssets(new AutoTechniqueDynamicAssetLoader(data)),
        .. LoadAllAssets(new DefinitiveTechniqueDynamicAssetLoader(data)),
        .. LoadAllAssets(new ScheduleIdsDynamicAssetLoader(data)),
        .. LoadAllAssets(new ScheduleDynamicAssetLoader(data)),
        .. LoadAllAssets(new ShopListGeneratorDynamicAssetLoader(data)),
        .. LoadAllAssets(new ShopSettingsDynamicAssetLoader(data)),
        .. LoadAllAssets(new WaveDynamicAssetLoader(data)),
        .. LoadAllAssets(new BoostersDynamicAssetLoader(data)),
        .. LoadAllAssets(new StickersDynamicAssetLoader()),
        .. LoadAllAssets(new BotsDynamicAssetLoader(bots)),
        .. LoadAllAssets(new CharacterDynamicAssetLoader(data, bots)),
    ];

    static IEnumerable<Asset> LoadAllAssets<TModel>(IDynamicAssetLoader<TModel> loader)
    {
        foreach (var (key, model) in loader.GetAllModels())
        {
            var asset = loader.Transform(model);
            asset.Path = key;
            yield return asset;
        }
    }
}

/// <summary>Builds the simulation's assets of one kind from the game data.</summary>
interface IDynamicAssetLoader<TModel>
{
    /// <summary>Returns all models in the document's order, each with the path under which the match will look for its asset.</summary>
    IEnumerable<(string Key, TModel Model)> GetAllModels();

    /// <summary>Creates a new asset from a model.</summary>
    /// <exception cref="GameDataException">The model can't be used.</exception>
    Asset Transform(TModel model);
}
