using Autofac;
using Gorvash.Client.Kernel;
using Gorvash.Economy;
using Gorvash.GameData;

namespace Gorvash.Client;

/// <summary>The enemies of the game data, and which of them the player has met.</summary>
public sealed class EnemyService(GorvashGameStaticModel data, IStatisticsProvider statistics)
{
    public IReadOnlyList<EnemyStaticModel> GetAllModels() => [.. data.enemies.Keys.Select(id => data.FindEnemy(id)!)];

    public bool IsEnemyDiscovered(string enemyId) => statistics.GetProgressValue(enemyId + StatisticsConstants.DISCOVERED_SUFFIX, 0) > 0;
}

/// <summary>Which relics the player has come across.</summary>
public sealed class RelicsService(IStatisticsProvider statistics)
{
    public bool IsRelicDiscovered(string relicId) => statistics.GetProgressValue(RelicStaticModel.DiscoveryStatistic(relicId), 0) > 0;
}

/// <summary>Rewards for discovered relics and foes. The reply to a claim brings the prizes and marks the reward as claimed.</summary>
public sealed class CodexRewardsSystem(
    GorvashGameStaticModel game,
    GorvashGameDynamicModel records,
    IStatisticsProvider statistics,
    CallFactory calls,
    IAnalyticsProvider analytics)
{
    /// <summary>Returns the reward for the relic or foe whose id is `key`, or null.</summary>
    public GameCodexRewardsStaticModel? FindCodexRewardByAssociatedKey(string key) =>
        game.codexRewards.Values.FirstOrDefault(reward => reward.associatedKey == key);

    public bool IsClaimed(GameCodexRewardsStaticModel reward) => records.CodexRewards.GetValueOrDefault(reward.id) is { Claimed: true };

    public bool CanBeClaimed(GameCodexRewardsStaticModel reward) =>
        !IsClaimed(reward) && statistics.GetProgressValue(reward.statistic ?? "", 0) >= reward.statisticValue;

    /// <summary>For a reward that can't be claimed, nothing is sent and neither callback runs.</summary>
    public void ClaimReward(GameCodexRewardsStaticModel reward, Action onSuccess, Action? onFailure = null)
    {
        if (!CanBeClaimed(reward)) return;

        calls.Send<ClaimCodexRewardCall>(
            call => call.Id = reward.id,
            _ =>
            {
                onSuccess();
                analytics.SendGains(AnalyticsConstants.CODEX_CONTEXT, reward.id, reward.Prizes());
            },
            _ => onFailure?.Invoke());
    }
}

sealed class ClaimCodexRewardCall(CallContext context) : CallSessionBinded(context, Wire.ClaimReward.CodexPath)
{
    public string Id { set => AddParameter(Wire.ClaimReward.Reward, value); }
}

sealed class CodexInstaller : FeatureInstaller
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<EnemyService>().SingleInstance();
        builder.RegisterType<RelicsService>().SingleInstance();
        builder.RegisterType<CodexRewardsSystem>().SingleInstance();
    }
}
