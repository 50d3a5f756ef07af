using System.Diagnostics.CodeAnalysis;

namespace Gorvash.Lockstep;

/// <summary>Assets by id and by path. It never changes, so frames and matches can share it; no lookup allocates.</summary>
public sealed class AssetDatabase
{
    readonly Dictionary<long, Asset> _byId = [];

    AssetDatabase(IEnumerable<Asset> assets, bool isDynamic)
    {
        All = [.. assets];
        IsDynamic = isDynamic;
        foreach (var asset in All)
        {
            if (string.IsNullOrEmpty(asset.Path)) throw new ArgumentException($"A {asset.GetType().Name} has no path.", nameof(assets));
            asset.Id = AssetId.Named(asset.Path, isDynamic);
            if (!_byId.TryAdd(asset.Id, asset)) throw new ArgumentException($"{asset} has the path of {_byId[asset.Id]}.", nameof(assets));
            Fingerprint = unchecked(Fingerprint * 31 + asset.Id);
        }
    }

    public static AssetDatabase Static(IEnumerable<Asset> assets) => new(assets, isDynamic: false);

    public static AssetDatabase Dynamic(IEnumerable<Asset> assets) => new(assets, isDynamic: true);

    public bool IsDynamic { get; }

    /// <summary>In the order they were added.</summary>
    public IReadOnlyList<Asset> All { get; }

    /// <summary>A hash of the assets' paths and their order.</summary>
    internal long Fingerprint { get; }

    public AssetDatabase With(Asset asset) => new([.. All, asset], IsDynamic);

    public Asset? Find(long id) => _byId.TryGetValue(id, out var asset) ? asset : null;

    /// <summary>Null if there is nothing of this class at the path.</summary>
    public T? Find<T>(string path) where T : Asset => Find(AssetId.Of(path, IsDynamic)) as T;

    public T? Find<T>(ReadOnlySpan<byte> path) where T : Asset => Find(AssetId.Of(path, IsDynamic)) as T;

    public bool TryFind<T>(string path, [NotNullWhen(true)] out T? asset) where T : Asset => (asset = Find<T>(path)) != null;

    public bool TryFind<T>(ReadOnlySpan<byte> path, [NotNullWhen(true)] out T? asset) where T : Asset => (asset = Find<T>(path)) != null;
}
