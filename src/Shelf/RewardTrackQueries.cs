namespace Gorvash.Shelf;

/// Questions about the reward tracks that none of the screens asks.
static class RewardTrackQueries
{
    /// The first, in the game data's order, that asks for at least so many trophies. Past the end of the road it is the very first.
    public static GameEloRewardStaticModel? FindEloRewardByElo(this EloRewardsSystem road, int elo) =>
        road.GetEloRewards().FirstOrDefault(reward => reward.threshold >= elo) ?? road.GetEloRewards().FirstOrDefault();

    public static GameCodexRewardsStaticModel? FindCodexRewardByStatisticId(this GorvashGameStaticModel game, string statistic) =>
        game.codexRewards.Values.FirstOrDefault(reward => reward.statistic == statistic);

    /// For a log.
    public static string Describe(this EloRewardsSystem road, GameEloRewardStaticModel reward)
    {
        var prizes = string.Concat(reward.Prizes().Select(prize => $"Reward type {prize.Type} id {prize.Id} amount {prize.Amount} | "));
        return $" {reward.id} claimed: {road.IsClaimed(reward)}, threshold: {reward.threshold}, with rewards -> #ELO REWARDS#{prizes} \n";
    }
}
