using Autofac;
using Gorvash.Client.Kernel;
using Gorvash.Engine;
using Gorvash.Engine.UI;
using Gorvash.GameData;

namespace Gorvash.Client;

/// <summary>`BundleAtlasesNames` are atlases whose bundles are opened at the start and stay open.</summary>
sealed record CustomAtlasSettings(SpriteAtlas[] BuildAtlases, string[] BundleAtlasesNames);

/// <summary>
/// Provides assets by name. Searches the downloaded bundles, the bundles that came with the game, the atlases in the settings, the atlas
/// "SpriteAtlas" and the content folder, in this order.
/// </summary>
sealed class AssetManager : IAssetProvider, IDisposable
{
    const string NoAtlas = "#AssetManager# Atlas is not created!";

    readonly FromBundleProvider _downloaded, _shipped;
    readonly FromAtlasProvider? _namedAtlas;

    public AssetManager(
        IMessageBus bus,
        IGameStaticModel game,
        CustomAtlasSettings settings,
        BundleIndex index,
        BundleCache cache,
        SpriteBook sprites,
        ContentFiles files)
    {
        AssetProvider last = new FromResourcesFolderProvider(sprites, files);
        if (last.ProvideResourceByName<Atlas>("SpriteAtlas", closeBundle: false, CleanType.MANUAL) is { } atlas)
        {
            atlas.Setup();
            last = _namedAtlas = new FromAtlasProvider(atlas.GetSprite, last);
        }
        else
        {
            Log.Error(NoAtlas);
        }

        var atlases = new FromAtlasProvider(name => FindIn(settings.BuildAtlases, name), last);
        _shipped = new FromBundleProvider(name => OpenShipped(files, name), index, bus, atlases);
        _downloaded = new FromBundleProvider(name => OpenDownloaded(game, cache, name), index, bus, _shipped);
        foreach (var name in settings.BundleAtlasesNames) ProvideResourceByName<SpriteAtlas>(name, closeBundle: false, CleanType.MANUAL);
    }

    public T? ProvideResourceByName<T>(string name, bool closeBundle, CleanType cleanType) where T : class =>
        _downloaded.ProvideResourceByName<T>(name, closeBundle, cleanType);

    public bool UnloadResource(string name) => _downloaded.UnloadResource(name);

    public Sprite? ProvideSpriteFromAtlasByName(string name)
    {
        if (_namedAtlas is null) Log.Error(NoAtlas);
        return _namedAtlas?.ProvideResourceByName<Sprite>(name, closeBundle: false, CleanType.MANUAL);
    }

    public void Dispose()
    {
        _downloaded.Dispose();
        _shipped.Dispose();
    }

    static Sprite? FindIn(SpriteAtlas[] atlases, string name)
    {
        foreach (var atlas in atlases)
            if (atlas.Sprites.TryGetValue(name, out var sprite)) return sprite;
        return null;
    }

    /// <summary>Opens a bundle from the cache. Never downloads it: the boot has done that, and no picture waits for the network.</summary>
    static AssetBundle? OpenDownloaded(IGameStaticModel game, BundleCache cache, string name)
    {
        // The splash shows its pictures before there is any game data.
        var records = game.Bundles.Select(game.GetBundleModel).ToList();
        if (records.Count == 0) return null;

        var record = records.Find(record => record?.id == name) ?? records.Find(record => record?.group_id == name);
        if (record is null) Log.Error($"Bundle Model with group id {name} not found");
        return record is null ? null : cache.Open(record.HASH);
    }

    static AssetBundle? OpenShipped(ContentFiles files, string name)
    {
        var path = files.PathOf(Path.Combine("streaming", Path.GetFileName(name)));
        return File.Exists(path) ? AssetBundle.Open(File.ReadAllBytes(path)) : null;
    }
}

sealed class DIBundleInstaller(string cacheFolder) : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterInstance(new CustomAtlasSettings([], []));
        builder.Register(scope => new BundleCache(cacheFolder, scope.Resolve<HttpTransport>(), scope.Resolve<CoreServerSettings>()))
            .SingleInstance();
        builder.RegisterType<BundleIndex>().SingleInstance();
        builder.RegisterType<AssetManager>().AsSelf().As<IAssetProvider>().SingleInstance();
    }
}
