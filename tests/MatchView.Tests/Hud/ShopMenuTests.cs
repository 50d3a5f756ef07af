using Gorvash.Engine;
using Gorvash.Look;
using Gorvash.Sim;

namespace Gorvash.MatchView.Tests.Hud;

public class ShopMenuTests : TestHud
{
    [Fact]
    public void A_card_that_is_too_dear_says_so_and_orders_nothing()
    {
        Open(Card(0) with { isAffordable = false }, Card(1));

        Tap(Key.D1);
        Assert.StartsWith("Not enough souls", Hud.ShopMenu.Warning.MessageLabel.Text);
        Tap(Key.D2);

        Assert.Equal(["buy 1"], Orders);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_refresh_that_is_refused_shakes_the_price_or_the_words_that_nothing_is_left(bool isAnythingLeft)
    {
        Open(isAnythingLeft ? [Card(0)] : []);
        Hud.ShopMenu.SetData(Hud.ShopMenu.Model with { isRefreshAllowed = false });

        Tap(Key.R);
        Run(.1f);

        ShakeUIAnimation[] reasons = [Hud.ShopMenu.RefreshNotAllowedByCost, Hud.ShopMenu.RefreshNotAllowedByNoRelics];
        Assert.Equal([isAnythingLeft, !isAnythingLeft], reasons.Select(reason => reason.Node.LocalScale.X > 1));
        Assert.Empty(Orders);
    }

    /// <summary>Otherwise, a second order could buy a relic that the player hasn't chosen.</summary>
    [Fact]
    public void One_order_keeps_all_others_back_until_the_match_has_heard_it()
    {
        Open(Card(0), Card(2));
        IsLineDown = true;

        for (var seconds = 0; seconds < 20; seconds++)
        {
            foreach (var key in new[] { Key.D2, Key.D3, Key.D1, Key.R, Key.Enter }) Tap(key);
            Run(1);
        }
        Assert.Equal(["buy 2"], Orders);

        IsLineDown = false;
        Run(.1f);
        Assert.DoesNotContain(Hud.ShopMenu.Hand.Cards, card => card.IsBought);
        Tap(Key.R);
        Assert.Equal(["buy 2", "refresh"], Orders);
    }

    [Fact]
    public void A_player_who_is_ready_can_order_nothing_more()
    {
        Open(Card(0));
        Hud.ShopMenu.SetData(Hud.ShopMenu.Model with { isReadyToFinish = true });

        foreach (var key in new[] { Key.D1, Key.R, Key.Enter }) Tap(key);

        Assert.Empty(Orders);
        Assert.True(Hud.ShopMenu.Hand.Cards[0].ShowGrey);
    }

    [Fact]
    public void Enter_counts_only_once_the_cards_have_landed()
    {
        Deal(Card(0), Card(1), Card(2));
        PressEarly();
        Run(1);
        Hud.ShopMenu.RenewCards();
        PressEarly();
        Assert.Empty(Orders);

        Run(1);
        Tap(Key.Enter);
        Assert.Equal(["ready"], Orders);

        void PressEarly()
        {
            for (var early = 0; early < 5; early++)
            {
                Run(.08f);
                Tap(Key.Enter);
            }
        }
    }

    [Fact]
    public void The_tutorials_shop_has_no_way_out_until_its_second_part()
    {
        Open();
        Hud.ShopMenu.SetDataForTutorial(Hud.ShopMenu.Model);
        Tap(Key.Enter);
        Assert.Equal((0, false, true), (Orders.Count, Hud.ShopMenu.TimerBarWidget.IsRunning, Hud.ShopMenu.NoRelicsMessage.Active));

        Hud.ShopMenu.TutorialSecondPart();
        Run();
        Tap(Key.Enter);
        Assert.Equal(["ready"], Orders);
    }

    static RelicCardUIModel Card(int place) => new(place, "RELIC_001", "Name", "Text", "relic_001", eRelicRarity.COMMON, 0, 3, 10, true);

    void Open(params RelicCardUIModel[] cards)
    {
        Deal(cards);
        Run(1);
    }

    void Deal(params RelicCardUIModel[] cards)
    {
        Hud.ShopMenu.Show();
        Hud.ShopMenu.SetData(new GameplayShopUIModel(0, isRefreshAllowed: true, 5, isReadyToFinish: false, cards, []));
        Hud.ShopMenu.RenewCards();
    }
}
