namespace Gorvash.Server;

static class Claiming
{
    /// <summary>Gives a reward once. The caller has checked that the player has reached it.</summary>
    public static void Claim<T>(this Call call, Player player, Dictionary<string, T> claims, string id, IEnumerable<Prize> prizes)
        where T : RewardClaim, new()
    {
        if (claims.GetValueOrDefault(id) is { Claimed: true })
            throw new Refusal(RewardErrorCodes.ALREADY_CLAIMED, "the player has that reward");

        claims[id] = new() { Id = id, Claimed = true };
        call.Reply[Wire.ClaimReward.Prizes] = call.Grant(player, prizes);
    }
}

/// <summary>Claims a reward of the trophy road. It stays within reach, even if the player loses trophies again.</summary>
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

/// <summary>Claims the reward for a relic or foe that the player has discovered in a match.</summary>
sealed class ClaimCodexReward() : PlayerCommand(Wire.ClaimReward.CodexPath)
{
    public override void Run(Call call, Player player)
    {
        var reward = call.Content.Model.codexRewards.Find(call.Parameters.Text(Wire.ClaimReward.Reward))
            ?? throw new Refusal(GameErrorCodes.StaticIdNotFound, "the codex has no such reward");
        if ((player.Data.Statistics.GetValueOrDefault(reward.statistic ?? "")?.IntValue ?? 0) < reward.statisticValue)
            throw new Refusal(RewardErrorCodes.STATISTICS_NOT_REACHED, "the player has not discovered that");

        call.Claim(player, player.Data.CodexRewards, reward.id, reward.Prizes());
    }
}

/// <summary>The friends of this moment count, not those that the player once had.</summary>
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
