/*
 * Fills the match summary's view with fixed data, so that the screen can be looked at without a
 * match. Each sample hands its name and GameSummaryLayout.Build to MenuSample and sets the view in
 * Fill. The abstract class holds the data of a rewarded match, which one sample shows as it is and
 * another extends with an invitation. The party sample shares none of that data and derives from
 * MenuSample itself.
 */
using Gorvash.Client;

namespace Gorvash.Menus;

abstract class TestGameSummaryUIModel(string name) : MenuSample<GameSummaryMenuView>(name, GameSummaryLayout.Build)
{
    static readonly string[] Carried = ["RELIC_006", "RELIC_005", "RELIC_007", "RELIC_008", "RELIC_021", "RELIC_040"];

    protected override void Fill(GameSummaryMenuView view)
    {
        var relics = new RelicsUIModel(2, [2, 4, 6], [.. Carried.Select(id => new RelicSlotUIModel(id, RelicStaticModel.IconOf(id), 2))]);
        var coins = new BasicResourceUIModel(eResource.MONEY, 190);
        var points = new BasicResourceUIModel(eResource.GORVASH_POINTS, 200);
        // The quests cover different stages: the first goes from 1 to 2 of 2 and is thereby
        // finished, the third goes from 45 to 130 of 240, and the last starts from 0.
        view.SetData(new("SKIN_VOZI_DEFAULT", Position: 1, Cups: 24, HeroProgressUIModel.TestHeroProgressUIModel, relics)
        {
            IsUnderdog = true,
            RewardSlotPosition = 80,
            RewardSlotRank = 100,
            Quests =
            [
                new(new("Win 2 matches", "currency_trophy", 2, 2, coins), PrevGoalValue: 1),
                new(new("Play 3 matches as Vozi", "", 2, 3, coins) { HeroId = "HERO_VOZI" }, PrevGoalValue: 1),
                new(new("Defeat 240 foes", "currency_soul", 130, 240, coins), PrevGoalValue: 45),
                new(new("Buy 12 relics", "icon_shop", 5, 12, points), PrevGoalValue: 0),
            ],
        });
    }
}

sealed class SummarySample() : TestGameSummaryUIModel("summary");

sealed class PartySummarySample() : MenuSample<GameSummaryMenuView>("summary-party", GameSummaryLayout.Build)
{
    protected override void Fill(GameSummaryMenuView view) => view.SetData(
        new("SKIN_DIZ_DEFAULT", Position: 4, Cups: 0, HeroProgressUIModel.TestHeroProgressUIModel, RelicsModel: null)
        {
            IsFriendly = true,
            WhyNoReward = "Today's 250 points are won. More in 5h 12m.",
        });
}

sealed class InvitedSummarySample() : TestGameSummaryUIModel("summary-invited")
{
    protected override void Fill(GameSummaryMenuView view)
    {
        // The base must run first, as it fills the summary that the invitation is added to.
        base.Fill(view);
        view.Invitation.SetData(new FriendUIModel("WilhelminaWomba#9999", "1", eFriendState.IN_PARTY, 2140));
    }
}
