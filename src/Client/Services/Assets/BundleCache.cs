using Gorvash.Economy;
using Gorvash.Engine;

namespace Gorvash.Client;

public enum BundleError { None, Connection, Protocol, DataProcessing }

/// <summary>A request for a bundle. `Bundle` is null without an error if the file has the right hash but is no zip archive.</summary>
public sealed class BundleRequest(string url, UInt128 hash, uint crc)
{
    public string Url => url;

    public UInt128 Hash => hash;

    /// <summary>The expected checksum. If 0, no checksum is compared.</summary>
    public uint Crc => crc;

    public float Progress => Download.Progress;

    public BundleError Error { get; internal set; }

    public string ErrorText => Download.Failure ?? "It is not the file that was promised, or could not be stored.";

    public AssetBundle? Bundle { get; internal set; }

    internal HttpDownload Download { get; } = new();
}

/// <summary>Stores downloaded bundles in the profile. Files are named after their hash, which is checked at each reading.</summary>
public sealed class BundleCache(string folder, HttpTransport transport, CoreServerSettings settings)
{
    public bool Has(UInt128 hash) => File.Exists(PathOf(hash));

    /// <summary>A damaged file is removed, so that the next boot fetches it again.</summary>
    public AssetBundle? Open(UInt128 hash)
    {
        byte[]? archive = null;
        if (!Has(hash) || !OnDisk(() => archive = File.ReadAllBytes(PathOf(hash)))) return null;
        if (BundleDigest.Hash(archive) == hash) return AssetBundle.Open(archive!);

        Remove(hash);
        return null;
    }

    public void Remove(UInt128 hash)
    {
        if (Has(hash)) OnDisk(() => File.Delete(PathOf(hash)));
    }

    /// <summary>Gets a bundle from the cache, or else downloads it. A URL without a host is a path on the file host.</summary>
    public IEnumerator<Wait> Fetch(BundleRequest request)
    {
        request.Bundle = Open(request.Hash);
        if (request.Bundle is not null) yield break;

        var download = request.Download;
        yield return Wait.For(transport.Download(request.Url.Contains("://") ? request.Url : settings.S3URL + request.Url, download));

        if (download.Bytes is not { } archive) request.Error = download.Status >= 300 ? BundleError.Protocol : BundleError.Connection;
        else if (!IsAsPromised(archive, request) || !OnDisk(() => Store(archive, request.Hash))) request.Error = BundleError.DataProcessing;
        else request.Bundle = AssetBundle.Open(archive);
    }

    static bool IsAsPromised(byte[] archive, BundleRequest request) =>
        BundleDigest.Hash(archive) == request.Hash && (request.Crc == 0 || BundleDigest.Crc(archive) == request.Crc);

    void Store(byte[] archive, UInt128 hash)
    {
        Directory.CreateDirectory(folder);
        var draft = $"{PathOf(hash)}.{Environment.ProcessId}.new";
        File.WriteAllBytes(draft, archive);
        File.Move(draft, PathOf(hash), overwrite: true);
    }

    string PathOf(UInt128 hash) => Path.Combine(folder, $"{hash:x32}.zip");

    bool OnDisk(Action work)
    {
        try
        {
            work();
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"#BUNDLE# The folder {folder} can't be used. {error.Message}");
            return false;
        }
    }
}

/// <summary>
/// Stores which version of each bundle was downloaded, and which bundle contains an asset. The names come from a server, so their keys in
/// the preferences get a prefix. Otherwise an asset could overwrite another value there, such as the player's id.
/// </summary>
sealed class BundleIndex(Preferences preferences)
{
    public string HashOf(string bundleId) => preferences.Get(StoredHash(bundleId));

    /// <summary>Returns the id of the bundle that contains an asset, or an empty string.</summary>
    public string BundleOf(string assetKey) => preferences.Get(StoredBundle(assetKey));

    public void Record(string bundleId, string hash, IEnumerable<string> assetNames)
    {
        preferences.Set(StoredHash(bundleId), hash);
        foreach (var name in assetNames) preferences.Set(StoredBundle(AssetBundle.KeyOf(name)), bundleId);
        preferences.TrySave();
    }

    static Setting<string> StoredHash(string bundleId) => new("bundle:" + bundleId, "");

    static Setting<string> StoredBundle(string assetKey) => new("asset:" + assetKey, "");
}
