using Autofac;
using Gorvash.Client.Backend;
using Gorvash.Client.Kernel;
using Gorvash.Economy;
using Gorvash.GameData;

namespace Gorvash.Client.Meta;

/// A reward for each relic and foe that the player has discovered. A claim's reply brings the prizes and the mark.
public sealed class CodexRewardsSystem(
    GorvashGameStaticModel game,
    GorvashGameDynamicModel records,
    IStatisticsProvider statistics,
    CallFactory calls,
    IAnalyticsProvider analytics)
{
    /// By the id of its relic or foe.
    public GameCodexRewardsStaticModel? FindCodexRewardByAssociatedKey(string key) =>
        game.codexRewards.Values.FirstOrDefault(reward => reward.associatedKey == key);

    public bool IsClaimed(GameCodexRewardsStaticModel reward) => records.CodexRewards.GetValueOrDefault(reward.id) is { Claimed: true };

    public bool CanBeClaimed(GameCodexRewardsStaticModel reward) =>
        !IsClaimed(reward) && statistics.GetProgressValue(reward.statistic ?? "", 0) >= reward.statisticValue;

    /// For a reward that can't be claimed, nothing is sent and neither callback runs.
    public void ClaimReward(GameCodexRewardsStaticModel reward, Action onSuccess, Action? onFailure = null)
    {
        if (!CanBeClaimed(reward)) return;

        calls.Send<ClaimCodexRewardCall>(
            call => call.Id = reward.id,
            _ =>
            {
                onSuccess();
                Report(reward);
            },
            _ => onFailure?.Invoke());
    }

    void Report(GameCodexRewardsStaticModel reward)
    {
        const string context = AnalyticsConstants.CODEX_CONTEXT;
        foreach (var prize in reward.Prizes().Where(prize => prize.Type == Prize.ResourceType))
            analytics.SendEvent(new ResourceEvent(ResourceEvent.EType.Addition, context, reward.id, prize.Amount, prize.Id));
    }
}

sealed class ClaimCodexRewardCall(CallContext context) : CallSessionBinded(context, Wire.ClaimReward.CodexPath)
{
    public string Id { set => AddParameter(Wire.ClaimReward.Reward, value); }
}

sealed class CodexRewardsInstaller : FeatureInstaller
{
    protected override void Load(ContainerBuilder builder) => builder.RegisterType<CodexRewardsSystem>().SingleInstance();
}
