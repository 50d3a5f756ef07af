namespace Gorvash.Shelf;

/// <summary>Searches in the reward tracks that no screen needs.</summary>
static class RewardTrackQueries
{
    /// <summary>
    /// Returns the first reward, in the game data's order, that needs at least this many trophies.
    /// If there is none, returns the very first one.
    /// </summary>
    public static GameEloRewardStaticModel? FindEloRewardByElo(this EloRewardsSystem road, int elo) =>
        road.GetEloRewards().FirstOrDefault(reward => reward.threshold >= elo) ?? road.GetEloRewards().FirstOrDefault();

    public static GameCodexRewardsStaticModel? FindCodexRewardByStatisticId(this GorvashGameStaticModel game, string statistic) =>
        game.codexRewards.Values.FirstOrDefault(reward => reward.statistic == statistic);

    /// <summary>Describes a reward and its prizes for a log.</summary>
    public static string Describe(this EloRewardsSystem road, GameEloRewardStaticModel reward)
    {
        var prizes = string.Concat(reward.Prizes().Select(prize => $"Reward type {prize.Type} id {prize.Id} amount {prize.Amount} | "));
        return $" {reward.id} claimed: {road.IsClaimed(reward)}, threshold: {reward.threshold}, with rewards -> #ELO REWARDS#{prizes} \n";
    }
}
