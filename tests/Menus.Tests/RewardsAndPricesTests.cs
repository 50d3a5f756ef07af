using Autofac;
using Gorvash.Engine.Sound;

namespace Gorvash.Menus.Tests;

public sealed class RewardsAndPricesTests : TestMenus
{
    [Fact]
    public void Converted_essence_counts_once_however_many_rewards_held_it()
    {
        BasicResourceUIModel gems = new(eResource.GEMS, 5), coins = new(eResource.MONEY, 100), essence = new(eResource.ESSENCE, 25);
        var list = new RewardsOpeningListUIModel(
            [.. new[] { essence, gems, essence }.Select(amount => new RewardOpeningUIModel(PrizeTypeUIModel.Of(amount)))],
            new(essence with { Amount = 50 }, coins));

        Assert.Equal([coins, gems], list.ResourcesObtained());
    }

    [Fact]
    public void A_new_heros_fanfare_waits_until_the_hero_is_unwrapped()
    {
        string[] expected = ["CollectCoins", "NEW_HERO_UNLOCKED", "SKIN_ZUVOD.Emote"];
        Tree.Main.Scope.Resolve<Mixer>().Started += (name, _) => Heard.Add(name);
        var view = UI.Add<RewardOpeningMenuView>(RewardOpeningLayout.Build());
        view.SetData(new RewardsOpeningListUIModel(
        [
            new(PrizeTypeUIModel.Of(new BasicResourceUIModel(eResource.MONEY, 5))),
            new(PrizeTypeUIModel.Hero("HERO_ZUVOD", "SKIN_ZUVOD_DEFAULT", "Zuvod", "")),
        ]));

        UI.ShowMenu(view);
        Tree.Run(3);

        Assert.Equal(expected, Heard.Where(expected.Contains));
    }

    [Fact]
    public void Gifts_stay_in_place_once_their_screen_has_faded_in()
    {
        var view = UI.Add<RewardOpeningMenuView>(RewardOpeningLayout.Build());
        view.SetData(Coins(times: 6));
        UI.ShowMenu(view);
        Tree.Run(.1f);
        var offset = view.Strip.Offset;
        while (!view.HasFocus) Tree.Step(1 / 60f);

        Assert.True(offset > 0);
        Assert.Equal(offset, view.Strip.Offset);
    }

    [Fact]
    public void Rewards_that_are_unwrapped_together_are_no_louder_than_one()
    {
        Tree.Main.Scope.Resolve<Mixer>().Started += (name, _) => Heard.Add(name);
        var view = UI.Add<RewardOpeningMenuView>(RewardOpeningLayout.Build());
        view.SetData(Coins(times: 6));
        UI.ShowMenu(view);
        while (!view.HasFocus) Tree.Step(1 / 60f);
        view.UnwrapAll();

        Assert.All(view.Rewards.Widgets, reward => Assert.True(reward.HeapSide.Active));
        Assert.Single(Heard, "CollectCoins");
    }

    [Fact]
    public void The_shop_shows_at_once_what_is_too_dear()
    {
        var screen = Open(ShopCellLayouts.Offer(new()), ShopCellLayouts.Pass()).Node;
        var (offer, pass) = (screen.GetInChildren<ShopDiscountOfferWidget>()!, screen.GetInChildren<ShopGorvashPassWidget>()!);

        offer.SetData(new OfferBaseUIModel("OFFER", "", () => 60, Balance + 1, Balance + 1)
        {
            Prizes = [PrizeTypeUIModel.Of(new BasicResourceUIModel(eResource.MONEY, 5))],
        });
        pass.SetData(new ShopGorvashPassUIModel(Balance + 1, []));

        Assert.Equal((Theme.Violet, Theme.Violet), (offer.PriceTag.Sprite, pass.PriceTag.Sprite));
    }

    [Fact]
    public void Gains_are_counted_up_in_turn_from_what_there_was_before_and_the_popup_goes()
    {
        ResourcesTrackingPopupUIModel coins = new(new BasicResourceUIModel(eResource.MONEY, 30));
        ResourcesTrackingPopupUIModel essence = new(new BasicResourceUIModel(eResource.ESSENCE, 50), [new BarStretch(120, 150, 150)]);
        var source = Open().Node;

        ResourcesTrackingPopupWidget.Show(UI.UIContainer, [coins, essence, coins], source, isOverScreen: () => true)
            .AppendCallback(() => Heard.Add("over"));
        var counter = UI.UIContainer.GetInChildren<ParticularResourceWidget>()!.AmountLabel;
        var bar = UI.UIContainer.GetInChildren<ResourceProgressBarWidget>()!.ProgressLabel!;
        List<string> seen = [];
        for (var step = 0; step < 100 && Heard.Count == 0; step++)
        {
            seen.Add($"{counter.Text} {bar.Text}");
            Tree.Run(.1f);
        }

        string[] rests = ["40 120/150", "70 120/150", "70 150/150", "100 150/150"];
        Assert.Equal(rests, seen.Intersect(rests));
        Assert.Equal(["over"], Heard);
        Assert.Null(UI.UIContainer.GetInChildren<ResourcesTrackingPopupWidget>());
        Assert.Empty(Logged.Problems);
    }

    [Fact]
    public void The_next_gain_takes_the_place_of_one_that_is_still_shown()
    {
        var source = Open().Node;
        foreach (var currency in new[] { eResource.MONEY, eResource.GEMS })
        {
            Tree.Run(.8f);
            ResourcesTrackingPopupWidget.Show(
                UI.UIContainer, [new(new BasicResourceUIModel(currency, 5))], source, isOverScreen: () => true);
        }

        Assert.Equal(eResource.GEMS, Assert.Single(Tree.Running<ParticularResourceWidget>()).Model.Resource);
    }

    [Fact]
    public void The_next_gain_does_not_flash_up_if_the_last_one_has_nearly_faded()
    {
        var source = Open().Node;
        CanvasGroup Show()
        {
            ResourcesTrackingPopupWidget.Show(
                UI.UIContainer, [new(new BasicResourceUIModel(eResource.MONEY, 5))], source, isOverScreen: () => true);
            return UI.UIContainer.GetAllInChildren<ResourcesTrackingPopupWidget>()[^1].Node.Require<CanvasGroup>();
        }

        var last = Show();
        Tree.Run(.5f);
        while (last.Alpha > .2f) Tree.Step(1 / 60f);
        Assert.InRange(Show().Alpha, 0, .2f);
    }

    [Theory]
    [InlineData(100, "paid")]
    [InlineData(101, "short")]
    public void A_price_bubble_answers_a_double_click_once(int price, string answer)
    {
        var screen = Open(new Node("Button", Place.Centre(200, 96)));
        var bubble = MissingResourcesExchangePopupWidget.AddTo(UI);
        var gems = new BasicResourceUIModel(eResource.GEMS, price);
        var offer = new ConfirmResourcesExpensePopupUIModel("?", gems, () => Heard.Add("paid"), () => Heard.Add("short"));
        bubble.Show(offer, screen.Node.Find("Button")!);
        Settle();

        Click(bubble.PayButton);
        Click(bubble.PayButton);

        Assert.Equal([answer], Heard);
    }

    [Theory]
    [InlineData(eResource.MONEY, 1)]
    [InlineData(eResource.GEMS, 0)]
    public void Enter_never_spends_gems(eResource resource, int purchases)
    {
        Open(Prices.Button("Buy", Theme.Gold, Place.Centre(300, 120)).As(out BuyButtonBasic buy));
        buy.SetCost(resource, 5);
        buy.onClick += () => Heard.Add("bought");

        Tap(Key.Enter);
        Assert.Equal(purchases, Heard.Count);

        Settle();
        Click(buy);
        Assert.Equal(purchases + 1, Heard.Count);
    }

    static RewardsOpeningListUIModel Coins(int times)
    {
        var coins = new RewardOpeningUIModel(PrizeTypeUIModel.Of(new BasicResourceUIModel(eResource.MONEY, 5)));
        return new([.. Enumerable.Repeat(coins, times)]);
    }
}
