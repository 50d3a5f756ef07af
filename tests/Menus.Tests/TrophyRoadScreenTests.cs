namespace Gorvash.Menus.Tests;

public sealed class TrophyRoadScreenTests : TestMenus
{
    [Fact]
    public void A_reward_lights_up_when_the_count_reaches_it_and_the_goal_moves_on_to_a_toy()
    {
        var coins = PrizeTypeUIModel.Of(new BasicResourceUIModel(eResource.MONEY, 50));
        var toy = PrizeTypeUIModel.Hero("HERO_DIZ", "SKIN_DIZ_DEFAULT", "Diz");
        var view = UI.Add<EloRewardsMenuView>(EloRewardsLayout.Build());
        UI.ShowMenu(view);
        view.SetData(new(200, 200, [new("A", 100, coins, IsClaimed: true), new("B", 150, coins, false), new("C", 300, toy, false)]), 100);
        view.SetTrophies(100);
        Settle();
        var (second, third) = (view.Cells.Widgets[1], view.Cells.Widgets[2]);
        (bool, bool, bool) Look() => (second.ClaimButton.Node.Active, second.NextGoal.Active, third.NextGoal.Active);
        Assert.Equal((false, true, false), Look());

        view.SetTrophiesAnimated();
        Tree.Run(.1f);
        Assert.Equal((false, true, false), Look());
        Tree.Run(.6f);
        Assert.Equal((true, false, true), Look());
    }
}
