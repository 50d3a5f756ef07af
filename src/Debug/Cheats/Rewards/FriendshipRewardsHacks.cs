using Gorvash.Client;

namespace Gorvash.Workshop;

sealed class FriendshipRewardsHacks(FriendshipRewardsSystem rewards, DebugOutput output) : ICheats
{
    public string RewardId { get; set; } = "FRIENDS_01";

    public void ClaimReward()
    {
        if (rewards.FindFriendshipRewardById(RewardId) is not { } reward) return;

        if (!rewards.CanBeClaimed(reward)) Report("FAIL", "it is claimed already, or needs more friends");
        else rewards.ClaimReward(reward, () => Report("SUCCESS", reward.id), code => Report("FAIL", $"{code}"));
    }

    void Report(string outcome, string result) => output.Info($"#FRIENDSHIP_REWARDS_HACKS# reward claimed {outcome} {result}");
}
