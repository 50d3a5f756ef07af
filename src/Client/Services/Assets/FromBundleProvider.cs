using Gorvash.Client.Kernel;

namespace Gorvash.Client;

/// <summary>Closes the bundles that were opened for the scene. The game never sends it, and keeps them open.</summary>
public sealed record ExitSceneEvent : IMessageBusEvent;

/// <summary>Provides assets from the bundles that the index names. Keeps a bundle open until all its assets are given back.</summary>
sealed class FromBundleProvider : AssetProvider, IDisposable
{
    const string CopySuffix = "(clone)";

    readonly Func<string, AssetBundle?> _open;
    readonly BundleIndex _index;
    readonly IMessageBus _bus;
    readonly Dictionary<string, BundleData> _openedBundles = [];
    readonly List<string> _toCleanOnExitScene = [];

    public FromBundleProvider(Func<string, AssetBundle?> open, BundleIndex index, IMessageBus bus, AssetProvider next) : base(next)
    {
        _open = open;
        _index = index;
        _bus = bus;
        bus.Subscribe<ExitSceneEvent>(OnExitScene);
    }

    public override T? ProvideResourceByName<T>(string name, bool closeBundle, CleanType cleanType) where T : class
    {
        var key = name.ToLowerInvariant();
        if (Resolve<T>(key, closeBundle) is not { } asset) return base.ProvideResourceByName<T>(name, closeBundle, cleanType);

        if (cleanType == CleanType.ON_EXIT_SCENE) _toCleanOnExitScene.Add(key);
        return asset;
    }

    /// <summary>Gives an asset back. Takes its name for the bundle's, so this works only if both have the same name.</summary>
    public override bool UnloadResource(string name)
    {
        var key = name.ToLowerInvariant().Split(CopySuffix)[0];
        if (!_openedBundles.TryGetValue(key, out var opened)) return base.UnloadResource(key);

        if (--opened.AssetsCount <= 0)
        {
            opened.Bundle.Dispose();
            _openedBundles.Remove(key);
        }
        return true;
    }

    public void Dispose()
    {
        foreach (var opened in _openedBundles.Values) opened.Bundle.Dispose();
        _openedBundles.Clear();
        _bus.UnSubscribe<ExitSceneEvent>(OnExitScene);
    }

    T? Resolve<T>(string key, bool closeBundle) where T : class
    {
        var bundleName = _index.BundleOf(key);
        if (_openedBundles.TryGetValue(bundleName, out var opened))
        {
            opened.AssetsCount++;
            return opened.Bundle.Load<T>(key);
        }
        if (bundleName == "" || _open(bundleName) is not { } bundle) return null;

        var asset = bundle.Load<T>(key);
        if (asset is null || closeBundle) bundle.Dispose();
        else _openedBundles[bundleName] = new BundleData(bundle);
        return asset;
    }

    /// <summary>Gives back the scene's assets, each only once: a second time would close a bundle that is still in use.</summary>
    void OnExitScene(ExitSceneEvent _)
    {
        foreach (var name in _toCleanOnExitScene) UnloadResource(name);
        _toCleanOnExitScene.Clear();
    }

    sealed class BundleData(AssetBundle bundle)
    {
        public AssetBundle Bundle => bundle;

        public int AssetsCount { get; set; } = 1;
    }
}
