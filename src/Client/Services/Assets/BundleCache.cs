using Gorvash.Economy;
using Gorvash.Engine;

namespace Gorvash.Client;

public enum BundleError { None, Connection, Protocol, DataProcessing }

/// <summary>One bundle being fetched. Without an error there may still be no bundle: what came was as promised, but is no archive.</summary>
public sealed class BundleRequest(string url, UInt128 hash, uint crc)
{
    public string Url => url;

    public UInt128 Hash => hash;

    /// <summary>The expected checksum. 0 stands for none, and then nothing is checked.</summary>
    public uint Crc => crc;

    public float Progress => Download.Progress;

    public BundleError Error { get; internal set; }

    public string ErrorText => Download.Failure ?? "It is not the file that was promised, or could not be stored.";

    public AssetBundle? Bundle { get; internal set; }

    internal HttpDownload Download { get; } = new();
}

/// <summary>The downloaded archives in the profile. A file is named by its hash alone, and checked against it whenever it is read.</summary>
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

    /// <summary>From the cache if it is there. An address without a host is the file host's.</summary>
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
/// Which version of each bundle is here, and which bundle holds an asset. The names come from a server, so they get a prefix:
/// an asset named like the player's id would otherwise take its place among the preferences.
/// </summary>
sealed class BundleIndex(Preferences preferences)
{
    public string HashOf(string bundleId) => preferences.Get(StoredHash(bundleId));

    /// <summary>Empty if none does.</summary>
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
