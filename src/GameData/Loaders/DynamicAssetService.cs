using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.GameData;

/// <summary>Turns the game data into what a match needs of it. Nothing is kept from one match to the next.</summary>
public sealed class DynamicAssetService(GorvashGameStaticModel data)
{
    /// <summary>The assets that every client of a match builds alike. Of two with one key the first is kept.</summary>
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

    /// <summary>Only its owner knows a player's hero, so it travels into the running match as commands.</summary>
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

/// <summary>Makes the simulation's assets of one kind from the game data.</summary>
interface IDynamicAssetLoader<TModel>
{
    /// <summary>In the document's order, each with the path under which the match will look for its asset.</summary>
    IEnumerable<(string Key, TModel Model)> GetAllModels();

    /// <summary>Always a new asset.</summary>
    Asset Transform(TModel model);
}
