using Gorvash.Client;

namespace Gorvash.Workshop.Services;

/// The repositories by name. A name that is not among them has no assets.
sealed class BundleRepositories(BundleCache cache)
{
    readonly Dictionary<string, BundleRepository> _bundles = [];

    /// None if there is one of that name already.
    public BundleRepository? CreateNewBundleRepositoryWithConfig(RepositoryConfig config) =>
        _bundles.ContainsKey(config.BundleName) ? null : _bundles[config.BundleName] = new BundleRepository(config, cache);

    public bool IsRepositoryInitializated(string name) => name != "" && Find(name) is { Initialized: true };

    /// Forgets it. Its bundle is not released.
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
