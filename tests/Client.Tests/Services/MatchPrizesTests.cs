/*
 * Passes a match result with three kinds of winnings to MultiplayerAnalyticsService and checks the
 * resource events that come out, using a list that doubles as the analytics provider.
 */
using Gorvash.Client.Kernel;
using Gorvash.Economy;

namespace Gorvash.Client.Tests.Services;

public sealed class MatchPrizesTests
{
    sealed class Sent : List<AnalyticsEvent>, IAnalyticsProvider
    {
        public bool SendEvent(AnalyticsEvent analyticsEvent)
        {
            Add(analyticsEvent);
            return true;
        }

        public void SetUserId(string userId) { }
    }

    [Fact]
    public void What_a_match_has_paid_is_reported_in_its_own_currency()
    {
        var sent = new Sent();

        new MultiplayerAnalyticsService(sent, null!, null!, null!, null!).OnEndMatch(new MultiplayerMatchResultModel
        {
            tasksPrizes = [new() { Type = GachaType.RESOURCES, Json = "money", Value = 110 }],
            eloRankUpPrizes = [new() { Type = GachaType.RESOURCES, Json = "gorvash_points", Value = 100 }],
            gorvashPointsReward = 50,
        });

        // The sequence of events is checked too. Prizes carry the currency in their Json text,
        // whereas the plain reward of 50 must come out as "gorvash_points". Cast throws if an
        // event of another type was sent.
        Assert.Equal([("Quests", "money", 110f), ("RankUp", "gorvash_points", 100f), ("Gameplay", "gorvash_points", 50f)],
            sent.Cast<ResourceEvent>().Select(gain => (gain.ItemType, gain.ResourceType, gain.ResourceAmount)));
    }
}
