namespace Gorvash.Server;

/// A reward of the trophy road stays within reach when the trophies that reached it are lost again.
sealed class ClaimEloReward() : PlayerCommand(Wire.ClaimReward.EloPath)
{
    public override void Run(Call call, Player player)
    {
        var reward = call.Content.Model.eloRewards.Find(call.Parameters.Text(Wire.ClaimReward.Reward))
            ?? throw new Refusal(GameErrorCodes.StaticIdNotFound, "the trophy road has no such reward");
        if (player.Account.HighestElo < reward.threshold)
            throw new Refusal(RewardErrorCodes.THRESHOLD_NOT_REACHED, "the player has too few trophies");

        call.Claim(player, player.Data.EloRewards, reward.id, reward.Prizes());
    }
}
