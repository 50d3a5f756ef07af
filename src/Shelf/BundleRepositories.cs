namespace Gorvash.Shelf;

/// <summary>The download runs as a routine of `Owner`. `Version` is only for the caller's own use.</summary>
sealed record RepositoryConfig(Component Owner, string BundleName, string Url, UInt128 Hash, uint Version = 0, uint Crc = 0)
{
    public Action<Exception>? TaskOnError { get; init; }
}

/// <summary>One bundle that is downloaded on request, and not at the boot. Until then, the repository has no assets.</summary>
sealed class BundleRepository(RepositoryConfig config, BundleCache cache)
{
    BundleRequest? _request;
    AssetBundle? _bundle;

    public string Name => config.BundleName;

    public uint Version => config.Version;

    public bool Initialized { get; private set; }

    /// <summary>0 unless a download runs.</summary>
    public float Progress => _request?.Progress ?? 0;

    public Promise InitializeRepositoryTask() => new CoroutineMicroTask(config.Owner, DownloadBundle, config.TaskOnError);

    public IEnumerator<Wait> DownloadBundle(Action<Exception> taskOnError)
    {
        var request = _request = new BundleRequest(config.Url, config.Hash, config.Crc);
        yield return Wait.For(cache.Fetch(request));

        _request = null;
        Initialized = request.Bundle is not null;
        if (Initialized) _bundle = request.Bundle;
        else taskOnError(new IOException($"WWW download had an error:{request.ErrorText} (url:{config.Url})"));
    }

    public string[] GetAssetNames() => _bundle?.AssetNames ?? [];

    public SceneTemplate? GetResourceByName(string name) => GetResourceByType<SceneTemplate>(name);

    public T? GetResourceByType<T>(string name) where T : class => _bundle?.Load<T>(name);

    public T[]? GetResourcesByType<T>() where T : class => _bundle?.LoadAll<T>();

    public void FreeResources() => _bundle?.Dispose();
}

/// <summary>The repositories by name. A name that is not among them has no assets.</summary>
sealed class BundleRepositories(BundleCache cache)
{
    readonly Dictionary<string, BundleRepository> _bundles = [];

    /// <summary>Creates a repository. Returns null if there already is one of that name.</summary>
    public BundleRepository? CreateNewBundleRepositoryWithConfig(RepositoryConfig config) =>
        _bundles.ContainsKey(config.BundleName) ? null : _bundles[config.BundleName] = new BundleRepository(config, cache);

    public bool IsRepositoryInitializated(string name) => name != "" && Find(name) is { Initialized: true };

    /// <summary>Removes a repository. Its bundle is not released.</summary>
    public bool UnloadRepository(string name) => _bundles.Remove(name);

    public float GetBundleProgress(string bundleName) => Find(bundleName)?.Progress ?? 0;

    public SceneTemplate? GetResourceFromBundle(string bundleName, string resourceName) =>
        Find(bundleName)?.GetResourceByName(resourceName);

    public T? GetResourceFromBundle<T>(string bundleName, string resourceName) where T : class =>
        Find(bundleName)?.GetResourceByType<T>(resourceName);

    public T[]? GetResourcesFromBundle<T>(string bundleName) where T : class => Find(bundleName)?.GetResourcesByType<T>();

    public List<SceneTemplate> GetResourcesFromBundleWithComponent<T>(string bundleName) where T : class =>
        IsRepositoryInitializated(bundleName)
            ? [.. GetResourcesFromBundle<SceneTemplate>(bundleName)!.Where(template => template.Make().Get<T>() is not null)]
            : [];

    public void FreeBundleResourcesByName(string bundleName) => Find(bundleName)?.FreeResources();

    public void FreeBundlesResources()
    {
        foreach (var repository in _bundles.Values) repository.FreeResources();
    }

    BundleRepository? Find(string name) => _bundles.GetValueOrDefault(name);
}
