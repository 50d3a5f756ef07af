/*
 * Tells which elo rewards the player can claim, and claims them through the server. A reward is
 * open once the highest elo reaches its threshold, until its record is marked as claimed.
 * `ClaimReward` changes no record itself, and analytics events go out only after the server has
 * accepted.
 */
using Autofac;
using Gorvash.Client.Kernel;
using Gorvash.Economy;
using Gorvash.GameData;
using static Gorvash.GameData.AnalyticsConstants;

namespace Gorvash.Client;

/// <summary>Rewards of the trophy road. The server's reply to a claim brings the prizes and marks the reward as claimed.</summary>
public sealed class EloRewardsSystem(
    GorvashGameStaticModel game,
    GorvashGameDynamicModel records,
    GorvashHollowkinsUserModel user,
    CallFactory calls,
    IAnalyticsProvider analytics)
{
    /// <summary>By rising threshold.</summary>
    public IEnumerable<GameEloRewardStaticModel> GetEloRewards() => game.eloRewards.Values;

    public GameEloRewardStaticModel? FindEloRewardById(string id) => game.eloRewards.Find(id);

    /// <summary>
    /// The threshold itself is enough: 500 is reached at a highest elo of 500, but not at 499.
    /// </summary>
    public bool IsReached(GameEloRewardStaticModel reward) => reward.threshold <= user.HighestElo;

    /// <summary>
    /// A reward without a record counts as unclaimed.
    /// </summary>
    public bool IsClaimed(GameEloRewardStaticModel reward) => records.EloRewards.GetValueOrDefault(reward.id) is { Claimed: true };

    public bool CanBeClaimed(GameEloRewardStaticModel reward) => IsReached(reward) && !IsClaimed(reward);

    /// <summary>
    /// Doesn't check `CanBeClaimed`, which is left to the caller. A refusal is only logged, without
    /// calling `onSuccess`.
    /// </summary>
    public void ClaimReward(GameEloRewardStaticModel reward, Action onSuccess) => calls.Send<ClaimEloRewardCall>(
        call => call.Id = reward.id,
        _ =>
        {
            // Runs before the analytics, so an exception here would keep both events from being
            // sent.
            onSuccess();
            OnEloRewardClaimed(reward);
        },
        call => Log.Info($"#ELO REWAR# Claim error: {call.ErrorCode}"));

    void OnEloRewardClaimed(GameEloRewardStaticModel reward)
    {
        analytics.SendGains(ELO_REWARDS_CONTEXT, reward.id, reward.Prizes());
        analytics.SendEvent(new DesignEvent(reward.id, Categories: [ELO_REWARDS_CONTEXT]));
    }
}

sealed class ClaimEloRewardCall(CallContext context) : CallSessionBinded(context, Wire.ClaimReward.EloPath)
{
    public string Id { set => AddParameter(Wire.ClaimReward.Reward, value); }
}

sealed class EloRewardsInstaller : FeatureInstaller
{
    protected override void Load(ContainerBuilder builder) => builder.RegisterType<EloRewardsSystem>().SingleInstance();
}
