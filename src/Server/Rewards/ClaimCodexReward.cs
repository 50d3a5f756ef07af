namespace Gorvash.Server;

/// For a relic or a foe that a finished match has counted as discovered.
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
