/*
 * Fills the trophy road with made-up data for three samples: under way, new and finished. `Fill`
 * makes the same calls as the controller but passes the best as already shown, so the view is
 * complete without the count.
 */
namespace Gorvash.Menus;

abstract class TestEloRewardsMenuUIModel(string name, int trophies, int best, int claimed)
    : MenuSample<EloRewardsMenuView>(name, EloRewardsLayout.Build)
{
    const int Apart = 150;

    static readonly eResource[] Prizes = [eResource.MONEY, eResource.GEMS, eResource.POWER_TOKENS, eResource.ESSENCE];

    protected override void Fill(EloRewardsMenuView view)
    {
        view.SetData(new(trophies, best, [.. Enumerable.Range(0, 30).Select(TestEloRewardUIModel)]), best);
        view.SetTrophies(trophies);
        view.JumpToLastClaimedReward();
    }

    static PrizeTypeUIModel TestPrizeTypeUIModel(int stop) => stop switch
    {
        2 => PrizeTypeUIModel.Feature("ranking", "Ranking"),
        10 or 28 => PrizeTypeUIModel.Hero("HERO_RIDADEZ", "SKIN_RIDADEZ_DEFAULT", "Ridadez"),
        _ => PrizeTypeUIModel.Of(new BasicResourceUIModel(Prizes[stop % 4], 50 + 10 * stop)),
    };

    /// <summary>
    /// Thresholds run from 0 to 29 * 150 = 4350. In the first sample, a best of 1380 reaches stops
    /// 0 to 9, of which 8 and 9 are unclaimed, and stop 10 is the next goal.
    /// </summary>
    EloRewardUIModel TestEloRewardUIModel(int stop) =>
        new($"{stop}", stop * Apart, TestPrizeTypeUIModel(stop), IsClaimed: stop < claimed);
}

sealed class TrophyRoadSample() : TestEloRewardsMenuUIModel("trophy-road", trophies: 1254, best: 1380, claimed: 8);

sealed class NewTrophyRoadSample() : TestEloRewardsMenuUIModel("trophy-road-new", trophies: 0, best: 0, claimed: 0);

sealed class FinishedTrophyRoadSample() : TestEloRewardsMenuUIModel("trophy-road-end", trophies: 9000, best: 9000, claimed: 30);
