using Gorvash.Client.Kernel;
using Gorvash.Economy;
using Gorvash.GameData;

namespace Gorvash.Client;

/// <summary>Rewards for a certain number of friends. The reply to a claim brings the prizes and marks the reward as claimed.</summary>
public sealed class FriendshipRewardsSystem(
    GorvashGameStaticModel game,
    GorvashGameDynamicModel records,
    FriendsSystem friends,
    CallFactory calls)
{
    /// <summary>By rising number of friends.</summary>
    public IEnumerable<GameFriendshipRewardStaticModel> GetFriendshipRewards() => game.friendshipRewards.Values;

    public GameFriendshipRewardStaticModel? FindFriendshipRewardById(string id) => game.friendshipRewards.Find(id);

    public int GetTotalFriends() => records.Friends?.Friends.Count ?? 0;

    public bool IsClaimed(GameFriendshipRewardStaticModel reward) =>
        records.FriendshipRewards.GetValueOrDefault(reward.id) is { Claimed: true };

    public bool CanBeClaimed(GameFriendshipRewardStaticModel reward) => !IsClaimed(reward) && GetTotalFriends() >= reward.friendsAmount;

    /// <summary>
    /// Claims a reward. If it can't be claimed, sends nothing and calls neither callback. If the server counts too few
    /// friends, because one has left in the meantime, the list is fetched again before `onFailure` gets the error code.
    /// </summary>
    public void ClaimReward(GameFriendshipRewardStaticModel reward, Action? onSuccess = null, Action<int>? onFailure = null)
    {
        if (!CanBeClaimed(reward)) return;

        calls.Send<ClaimFriendshipRewardCall>(call => call.Id = reward.id, _ => onSuccess?.Invoke(), call =>
        {
            void Fail() => onFailure?.Invoke(call.ErrorCode);

            if (call.ErrorCode == RewardErrorCodes.STATISTICS_NOT_REACHED) friends.RefreshFriends(Fail, _ => Fail());
            else Fail();
        });
    }
}

sealed class ClaimFriendshipRewardCall(CallContext context) : CallSessionBinded(context, Wire.ClaimReward.FriendshipPath)
{
    public string Id { set => AddParameter(Wire.ClaimReward.Reward, value); }
}
