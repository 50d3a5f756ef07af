/*
 * Joins a reward's template with the test of whether a player has earned it. `Accepts` looks for
 * the player in a ranking and applies the first kind of condition that the template sets.
 */
namespace Gorvash.Workshop.Shell;

sealed class SeasonReward(SeasonRewardStaticModel template) : IModel
{
    public SeasonRewardStaticModel Template => template;

    public string Id => template.Id;

    public string GetResourceName(int index) => template.Resources.Row(index);
    public int GetResourceAmount(int index) => template.Amounts.Row(index);
    public string GetItemName(int index) => template.Items?.ElementAtOrDefault(index) ?? "";
    public int GetItemAmount(int index) => template.ItemAmounts.Row(index);

    public bool Accepts(string userId, IRankingModel ranking)
    {
        var count = ranking.GetRankingCount();
        // The index counts from 0 at the top. Among 5 players, index 1 stands at 1 / 4 * 100 = 25
        // percent. A lone player gives 0 / 0, which is NaN and fails the comparison.
        return Enumerable.Range(0, count).Where(index => ranking.GetRankingItem(index).Id == userId).Any(index => template switch
        {
            { MinElo: > 0 } or { MaxElo: > 0 } => IsInRange(ranking.GetRankingItem(index).RankingScore),
            { Position: > 0 } => index < template.Position,

            // Somebody who is alone has no percentile.
            { Percentage: > 0 } => index / (count - 1f) * 100 <= template.Percentage,
            _ => false,
        });
    }

    /// <summary>
    /// The upper bound is excluded, so ranges of 1000 to 1200 and 1200 to 1400 don't both take
    /// 1200.
    /// </summary>
    bool IsInRange(int elo) => template.MinElo <= elo && elo < template.MaxElo;
}
