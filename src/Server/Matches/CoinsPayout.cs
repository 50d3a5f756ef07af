namespace Gorvash.Server;

/// Coins by place: the one income that comes with every match, so that heroes grow between the season's rewards too.
/// A party plays for none, or friends could end match after match at once.
sealed class CoinsPayout : MatchPayout
{
    protected override void Pay(Call call, Player player, FinishedMatch match, MultiplayerMatchResultModel result)
    {
        var coins = call.Content.Model.matchConfig[match.Entry.Match.configId].coins.Row(match.Place);
        if (match.Entry.IsFriendly || coins == 0) return;

        call.Grant(player, Prize.Resource(eResource.MONEY.ToStaticId(), coins));
        result.coinsReward = coins;
    }
}
