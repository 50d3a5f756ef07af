using static Gorvash.Economy.EloRewardsErrorcodes;

namespace Gorvash.Server;

/// A reward of the trophy road stays within reach when the trophies that reached it are lost again.
sealed class ClaimEloReward() : PlayerCommand(Wire.ClaimReward.EloPath)
{
    public override void Run(Call call, Player player)
    {
        var reward = call.Content.Model.eloRewards.Find(call.Parameters.Text(Wire.ClaimReward.Reward))
            ?? throw new Refusal(GameErrorCodes.StaticIdNotFound, "the trophy road has no such reward");
        var claims = player.Data.EloRewards;
        if (claims.GetValueOrDefault(reward.id) is { Claimed: true }) throw new Refusal(ALREADY_CLAIMED, "the player has that reward");
        if (player.Account.HighestElo < reward.threshold) throw new Refusal(THRESHOLD_NOT_REACHED, "the player has too few trophies");

        claims[reward.id] = new() { Id = reward.id, Claimed = true };
        call.Reply[Wire.ClaimReward.Prizes] = call.Grant(player, reward.Prizes());
    }
}
