/*
 * Charges the season's skip price and grants only the points up to the next reward, which the
 * player still has to claim.
 */
namespace Gorvash.Server;

/// Sells the points that are missing to the next reward.
sealed class UnlockNextReward() : PlayerCommand(Wire.UnlockNextReward.Path)
{
    public override void Run(Call call, Player player)
    {
        var (rules, track, _, points) = PlayerSeason.Of(call, player);
        if (!track.CanSkip(points)) throw new Refusal(SeasonPassErrorCodes.ALL_REWARDS_CLAIMED, "there is nothing left to skip to");

        player.Account.Pay(rules.skipResource ?? "", rules.skipCost);
        // At 130 points, with the next reward at 200, this grants 70.
        call.Grant(player, Prize.Resource(PlayerSeason.PointsId, track.NextRewardPoints(points) - points));
    }
}
