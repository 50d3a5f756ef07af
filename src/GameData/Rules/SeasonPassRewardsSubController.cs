namespace Gorvash.GameData;

/// <summary>
/// The rewards of a season in order, and how far a player gets on them with a number of points.
/// Levels count from 0, the start of the track.
/// </summary>
public sealed class SeasonPassRewardsSubController
{
    public SeasonPassRewardsSubController(GameSeasonPassEventStaticModel season, GorvashGameStaticModel game)
    {
        Values = [.. (season.rewards ?? []).Select(game.GetSeasonPassReward).OfType<GameSeasonPassRewardStaticModel>()];
        CommonRewards = [.. Values.Where(reward => !reward.IsPremium && !reward.IsFinalReward).OrderBy(reward => reward.points)];
        FinalReward = Values.Where(reward => reward.IsFinalReward).MinBy(reward => reward.points);
    }

    /// <summary>All rewards of the season, except those that are missing in the game data.</summary>
    public IReadOnlyList<GameSeasonPassRewardStaticModel> Values { get; }

    /// <summary>The free rewards, one for each level.</summary>
    public IReadOnlyList<GameSeasonPassRewardStaticModel> CommonRewards { get; }

    public GameSeasonPassRewardStaticModel? FinalReward { get; }

    /// <summary>The points with which a player reaches the final reward for the first time.</summary>
    public int FirstFinalPoints => LastLevelPoints + FinalStep;

    int LastLevelPoints => CommonRewards.Count > 0 ? CommonRewards[^1].points : 0;

    int FinalStep => FinalReward?.points ?? 0;

    public GameSeasonPassRewardStaticModel? FindReward(string id) => Values.FirstOrDefault(reward => reward.id == id);

    public GameSeasonPassRewardStaticModel? PremiumBeside(GameSeasonPassRewardStaticModel free) =>
        Values.FirstOrDefault(reward => reward.IsPremium && reward.index == free.index);

    public int LevelAt(int points) => Math.Max(0, CommonRewards.Count(reward => reward.points <= points) - 1);

    public int GetTimesFinalRewardReached(int points) =>
        points < LastLevelPoints || FinalStep <= 0 ? 0 : (points - LastLevelPoints) / FinalStep;

    public GameSeasonPassRewardStaticModel? GetNextRewardToReach(int points) =>
        points >= LastLevelPoints ? FinalReward : CommonRewards.ElementAtOrDefault(LevelAt(points) + 1);

    public int GetLastRewardReachedPoints(int points) => points >= LastLevelPoints
        ? LastLevelPoints + FinalStep * GetTimesFinalRewardReached(points)
        : CommonRewards[LevelAt(points)].points;

    public int GetNextRewardToReachPoints(int points) =>
        points >= LastLevelPoints
            ? GetLastRewardReachedPoints(points) + FinalStep
            : GetNextRewardToReach(points)?.points ?? LastLevelPoints;

    /// <summary>
    /// Returns whether a player with these points can pay to skip to the next reward. That ends where the final reward starts to repeat, or
    /// gems would buy prizes without end.
    /// </summary>
    public bool CanSkip(int points) => points < FirstFinalPoints;
}
