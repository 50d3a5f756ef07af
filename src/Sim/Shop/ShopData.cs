namespace Gorvash.Sim;

/// How long the shop stays open, and what new offers cost.
[AssetKind(313)]
public sealed class ShopData : Asset
{
    public FP ShopDuration;
    /// In souls, by phase and then by the refreshes already paid in it.
    public int[][] RefreshCosts = [];

    public int GetRefreshCosts(int phase, int attempts) => RefreshCosts.SafeGet(phase).SafeGet(attempts);
}
