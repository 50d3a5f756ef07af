namespace Gorvash.Shelf;

/// <summary>Questions about the reward tracks that none of the screens asks.</summary>
static class RewardTrackQueries
{
    /// <summary>The first, in the game data's order, that asks for at least so many trophies. Past the end of the road it is the very first.</summary>
    public static GameEloRewardStaticModel? FindEloRewardByElo(this EloRewardsSystem road, int elo) =>
        road.GetEloRewards().FirstOrDefault(reward => reward.threshold >= elo) ?? road.GetEloRewards().FirstOrDefault();

    public static GameCodexRewardsStaticModel? FindCodexRewardByStatisticId(this GorvashGameStaticModel game, string statistic) =>
        game.codexRewards.Values.FirstOrDefault(reward => reward.statistic == statistic);

    /// <summary>For a log.</summary>
    public static string Describe(this EloRewardsSystem road, GameEloRewardStaticModel reward)
    {
        var prizes = string.Concat(reward.Prizes().Select(prize => $"Reward type {prize.Type} id {prize.Id} amount {prize.Amount} | "));
        return $" {reward.id} claimed: {road.IsClaimed(reward)}, threshold: {reward.threshold}, with rewards -> #ELO REWARDS#{prizes} \n";
    }
}
