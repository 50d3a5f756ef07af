using Gorvash.Engine;

namespace Gorvash.Client;

/// Which version of each bundle is here, and which bundle holds an asset. The names come from a server, so they get a prefix:
/// an asset named like the player's id would otherwise take its place among the preferences.
sealed class BundleIndex(Preferences preferences)
{
    const string BundlePrefix = "bundle:", AssetPrefix = "asset:";

    public string HashOf(string bundleId) => preferences.GetString(BundlePrefix + bundleId);

    /// Empty if none does.
    public string BundleOf(string assetKey) => preferences.GetString(AssetPrefix + assetKey);

    public void Record(string bundleId, string hash, IEnumerable<string> assetNames)
    {
        preferences.SetString(BundlePrefix + bundleId, hash);
        foreach (var name in assetNames) preferences.SetString(AssetPrefix + AssetBundle.KeyOf(name), bundleId);
        preferences.TrySave();
    }
}
