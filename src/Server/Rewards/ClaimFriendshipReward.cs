namespace Gorvash.Server;

/// The friends of this moment count, not those that the player once had.
sealed class ClaimFriendshipReward() : PlayerCommand(Wire.ClaimReward.FriendshipPath)
{
    public override void Run(Call call, Player player)
    {
        var reward = call.Content.Model.friendshipRewards.Find(call.Parameters.Text(Wire.ClaimReward.Reward))
            ?? throw new Refusal(GameErrorCodes.StaticIdNotFound, "there is no such friendship reward");
        if (new Friendships(call).CountOf(player) < reward.friendsAmount)
            throw new Refusal(RewardErrorCodes.STATISTICS_NOT_REACHED, "the player has too few friends");

        call.Claim(player, player.Data.FriendshipRewards, reward.id, reward.Prizes());
    }
}
