namespace Gorvash.Server;

/// Only an announcement: the claim's mark is all that changes.
sealed class FeaturePrize() : PrizeKind(Prize.FeatureType, GachaType.NONE)
{
    public override void Give(Call call, Player player, Prize prize) { }
}
