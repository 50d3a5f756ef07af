using static Gorvash.Economy.SeasonPassErrorCodes;

namespace Gorvash.Server;

sealed class ClaimSeasonReward() : PlayerCommand(Wire.ClaimSeasonReward.Path)
{
    public override void Run(Call call, Player player)
    {
        var (_, track, record, points) = PlayerSeason.Of(call, player);
        var reward = track.FindReward(call.Parameters.Text(Wire.ClaimSeasonReward.Id))
            ?? throw new Refusal(REWARD_DOES_NOT_BELONG_TO_SEASON_PASS, "the season has no such reward");

        if (reward.IsPremium && !record.IsPremiumPassUnlocked)
            throw new Refusal(REWARD_DOES_NOT_BELONG_TO_SEASON_PASS, "the reward needs the premium pass");
        if (record.Rewards[reward.id].IsClaimed) throw new Refusal(REWARD_ALREADY_CLAIMED, "the reward has been claimed");
        if (points < (reward.IsFinalReward ? record.FinalRewardPoints : reward.points))
            throw new Refusal(NOT_ENOUGH_POINTS, "the reward has not been reached");

        // A final reward of no points would never move out of reach, so it is had once like any other.
        if (reward is { IsFinalReward: true, points: > 0 }) record.FinalRewardPoints += reward.points;
        else record.Rewards[reward.id].IsClaimed = true;

        call.Grant(player, reward.Prizes());
    }
}
