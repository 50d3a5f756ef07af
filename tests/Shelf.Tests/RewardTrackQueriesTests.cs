/*
 * Looks up rewards by trophies and by statistic, and describes one as text. Both look-ups take the
 * first match in the order of the static model, which the tests fill themselves. The services
 * passed as null are not needed by these queries.
 */
using Gorvash.Client;
using Gorvash.GameData;

namespace Gorvash.Shelf.Tests;

public sealed class RewardTrackQueriesTests
{
    readonly GorvashGameStaticModel _game = new();
    readonly EloRewardsSystem _road;

    public RewardTrackQueriesTests() => _road = new(_game, new GorvashGameDynamicModel(), user: null!, calls: null!, analytics: null!);

    /// <summary>
    /// The rewards are stored as 100, 50, 200 and are not sorted. So 40 trophies find 100 although
    /// 50 would be closer, 150 skip to 200, and 250, which no threshold reaches, fall back to the
    /// first, 100.
    /// </summary>
    [Theory]
    [InlineData(40, 100)]
    [InlineData(150, 200)]
    [InlineData(200, 200)]
    [InlineData(250, 100)]
    public void Trophies_find_the_first_reward_that_asks_for_as_many(int elo, int threshold)
    {
        // Without any rewards there is nothing to fall back to, so the answer is null.
        Assert.Null(_road.FindEloRewardByElo(elo));
        foreach (var each in new[] { 100, 50, 200 }) _game.eloRewards[$"R{each}"] = new() { id = $"R{each}", threshold = each };

        Assert.Equal(threshold, _road.FindEloRewardByElo(elo)!.threshold);
    }

    [Fact]
    public void A_statistic_finds_its_first_codex_reward()
    {
        foreach (var (id, statistic) in new[] { ("a", "FOES"), ("b", "WINS"), ("c", "WINS") })
            _game.codexRewards[id] = new() { id = id, statistic = statistic };

        Assert.Equal("b", _game.FindCodexRewardByStatisticId("WINS")!.id);
        // The case of the statistic counts.
        Assert.Null(_game.FindCodexRewardByStatisticId("wins"));
    }

    [Fact]
    public void A_reward_is_described_with_its_prizes() => Assert.Equal(
        " R claimed: False, threshold: 5, with rewards -> #ELO REWARDS#Reward type resource id gems amount 3 |  \n",
        _road.Describe(new() { id = "R", threshold = 5, rewardTypes = ["resource"], rewardIds = ["gems"], rewardAmounts = [3] }));
}
