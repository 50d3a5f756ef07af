/*
 * Resolves the list of wanted bundle records completely before the first download, then handles
 * them one after another in a single routine. A record whose content is already indexed and cached
 * is passed over. Another one is fetched while the screen shows its progress, and then replaces
 * its predecessor in the cache and in the index. The first failure ends the routine, so later
 * records aren't tried.
 */
using System.Globalization;
using Gorvash.Client.Kernel;
using Gorvash.Engine;
using Gorvash.GameData;

namespace Gorvash.Client;

/// <summary>The part of the splash screen that shows the download of bundles.</summary>
public interface IBundleScreen
{
    bool BundleIsVisible { get; }

    void ShowBundleInfo(bool showBundle, bool showTips);

    void UpdateBundleProgress(float share, string text);

    void ShowError(string bundleId);

    void HideError();
}

/// <summary>Downloads each group's newest bundle if it is missing. After a failure it never completes: a popup offers a restart.</summary>
sealed class TaskGorvashLoadAssetBundles : Task
{
    const string Platform = "android";

    [Inject] readonly IGameStaticModel _game = null!;
    [Inject] readonly BundleCache _cache = null!;
    [Inject] readonly BundleIndex _index = null!;
    [Inject] readonly IAnalyticsProvider _analytics = null!;
    [Inject(Optional = true)] readonly IBundleScreen? _screen = null;

    protected override void DoStart() => StartRoutine(DownloadAll());

    protected override void DoStop() => _screen?.HideError();

    IEnumerator<Wait> DownloadAll()
    {
        foreach (var record in NewestOfEachGroup())
        {
            // Both halves are needed: the index can still name an archive that the cache has lost,
            // and then the bundle is fetched again.
            var isUpToDate = _index.HashOf(record.id) == record.hash && _cache.Has(record.HASH);
            if (_screen is { BundleIsVisible: false }) _screen.ShowBundleInfo(showBundle: !isUpToDate, showTips: false);
            if (isUpToDate) continue;

            var request = new BundleRequest(record.URL, record.HASH, record.CRC);
            for (var fetching = StartRoutine(_cache.Fetch(request)); !fetching.IsDone;)
            {
                // Cut down to a whole number: a progress of 0.5 and a size of 301 show "150 / 301
                // KB".
                var arrived = (int)(Math.Clamp(request.Progress, 0, 1) * record.size);
                _screen?.UpdateBundleProgress(request.Progress, $"{arrived} / {record.size} KB");
                yield return Wait.Frame;
            }
            _screen?.UpdateBundleProgress(request.Progress, "");

            using var bundle = request.Bundle;
            if (bundle is null)
            {
                Fail(record.id, request.Error);
                yield break;
            }
            // Must come before `Record`, which overwrites the old hash that this call reads from
            // the index.
            RemoveSuperseded(record);
            _index.Record(record.id, record.hash ?? "", bundle.AssetNames);
        }

        _screen?.ShowBundleInfo(showBundle: false, showTips: true);
        Complete();
    }

    /// <summary>
    /// Records without a group compete with each other in the group "". Of equal versions the first
    /// one stays: versions 3, 5 and 5 give the first 5.
    /// </summary>
    IEnumerable<BundleModel> NewestOfEachGroup()
    {
        OrderedDictionary<string, BundleModel> newest = [];
        foreach (var id in _game.Bundles)
        {
            if (_game.GetBundleModel(id) is not { platform: Platform } record) continue;

            var group = record.group_id ?? "";
            if (newest.TryGetValue(group, out var older))
            {
                if (record.version <= older.version) continue;
                // A newer version may have the same content, and then both records share one
                // archive, which has to stay.
                if (older.HASH != record.HASH) _cache.Remove(older.HASH);
            }
            newest[group] = record;
        }
        return newest.Values;
    }

    /// <summary>Deletes a bundle's previous archive, which no record names any more: a bundle with new content keeps its id.</summary>
    void RemoveSuperseded(BundleModel record)
    {
        // Null or text that isn't hexadecimal means that there is no earlier archive to delete.
        if (!UInt128.TryParse(_index.HashOf(record.id), NumberStyles.HexNumber, CultureInfo.InvariantCulture, out var before)) return;
        // If only the archive was missing, the old hash equals the new one. The record itself
        // still names it, so the archive just fetched is kept.
        if (_game.Bundles.All(id => _game.GetBundleModel(id)?.HASH != before)) _cache.Remove(before);
    }

    void Fail(string bundleId, BundleError error)
    {
        Log.Warn("#BUNDLE# " + error switch
        {
            BundleError.Connection => "Connection error",
            BundleError.Protocol => "URL Error",
            BundleError.DataProcessing => "Data Error",
            _ => "bundle is null",
        });
        _analytics.SendEvent(new DesignEvent(bundleId, Categories: ["Bundle:Error"]));
        Log.Error("#UI# Showing bundle error popup with model id -> " + bundleId);
        _screen?.ShowError(bundleId);
    }
}
