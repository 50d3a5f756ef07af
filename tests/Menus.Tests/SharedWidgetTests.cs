using System.Numerics;
using R3;

namespace Gorvash.Menus.Tests;

public sealed class SharedWidgetTests : TestMenus
{
    [Fact]
    public void Tabs_turn_pages_and_a_locked_one_only_warns()
    {
        var pages = new SubMenusController<string>();
        Node NewPage() => new("Page") { new Page(), new CanvasGroup() };
        Open(
            Tabs.Row(Place.Top(96), Tabs.Tab("A", null, "UI_ON"), Tabs.Tab("B", null, "UI_ON"), Tabs.Tab("C", null, "UI_ON", 200, "UI_OFF"))
                .As(out GorvashTabButtonsGroup tabs),
            new Node("Pages") { pages, NewPage(), NewPage(), NewPage() });
        using var turning = tabs.onTabSelected.Subscribe(pages.SelectSubMenu);
        pages.SelectSubMenuInstantly(0);
        tabs.TabButtons[2].SetLock(true);

        foreach (var index in new[] { 1, 0, 0, 2 }) Click(tabs.TabButtons[index]);
        Settle();

        Assert.Equal([true, false, false], pages.SubMenus.Select(page => page.IsVisible && page.IsSubscribedToEvents));
        Assert.Equal([true, false, false], tabs.TabButtons.Select(tab => tab.IsSelected));
        Assert.True(tabs.TabButtons[2].Warning!.IsRunning);
        Assert.Empty(Logged.Problems);
    }

    [Theory]
    [InlineData(100, 250, 1, "100/100")]
    [InlineData(100, -5, 0, "0/100")]
    [InlineData(0, 5, 0, "0/0")]
    public void A_bar_stays_between_empty_and_full(int max, int target, float share, string text)
    {
        Open(Bars.Progress("Bar", Theme.WideBar, Theme.Gain, Place.Centre(400, 40), Theme.Small).As(out ProgressBarWidget bar));
        bar.SetData(new ProgressBarUIModel(0, max));

        bar.PlayAnimation(0, target, .5f);
        Settle();

        Assert.Equal((share, text), (bar.Filling.Value, bar.ProgressLabel!.Text));
    }

    [Fact]
    public void Season_points_fill_their_bar_with_or_without_a_new_level()
    {
        Open(GorvashPointsProgressBarWidget.Layout(Place.Centre(568, 168)).As(out GorvashPointsProgressBarWidget points));
        points.SetData(new(100, 400, NextLevel: 3));

        points.SetDataAnimated(new(300, 400, NextLevel: 3));
        Tree.Run(.1f);
        Assert.InRange(points.Bar.Filling.Value, .26f, .74f);
        Settle();
        Assert.Equal("300/400", points.Bar.ProgressLabel!.Text);

        points.SetDataAnimated(new(250, 500, NextLevel: 4));
        Tree.Run(.1f);
        Assert.InRange(points.Bar.Filling.Value, .76f, .99f);
        Settle();
        Assert.Equal(("250/500", "4"), (points.Bar.ProgressLabel.Text, points.NextLevel.Text));

        // After the last level, the final reward comes again and again.
        foreach (var amount in new[] { 100, 50 })
        {
            points.SetDataAnimated(new(amount, 1000, NextLevel: null));
            Tree.Run(.1f);
            Assert.InRange(points.Bar.Filling.Value, .11f, .99f);
            Settle();
            Assert.Equal(($"{amount}/1,000", true), (points.Bar.ProgressLabel.Text, points.FinalReward.Active));
        }
    }

    [Fact]
    public void A_counter_follows_the_balance_unless_it_is_held_for_a_gain()
    {
        Open(Prices.TopBar(eResource.MONEY).As(out ParticularResourceWidget counter));
        Balance = 150;
        Settle();
        Assert.Equal("150", counter.AmountLabel.Text);

        counter.ForceAmountBefore(50);
        Settle();
        Assert.Equal("100", counter.AmountLabel.Text);

        counter.RefreshAmountAnimated(50, .25f);
        Settle();
        Assert.Equal("150", counter.AmountLabel.Text);
    }

    [Fact]
    public void An_alert_asks_its_condition_only_when_it_is_refreshed()
    {
        var view = Open(Badges.Count().When<Rich>().As(out AlertIndicatorWidget alert));
        view.Node.RefreshAlerts();
        Balance = 107;
        Settle();
        Assert.False(alert.IsRunning);

        view.Node.RefreshAlerts();

        Assert.Equal((true, "7"), (alert.IsRunning, alert.AmountLabel!.Text));
    }

    [Fact]
    public void A_dragged_hero_is_not_clicked_and_turns_back_after_a_while()
    {
        Open(Displayers.Standing(Place.Centre(800, 800), spins: true, clickable: true).As(out CharacterDisplayerWidget hero));
        hero.PlayAnimation(HeroPuppet.Attack);
        hero.ShowRender("SKIN_DIZ_DEFAULT");
        hero.CharacterButton!.onClick += () => Heard.Add("clicked");
        Settle();
        Click(hero.CharacterButton);

        Tree.Input.Press(Key.MouseLeft);
        Tree.Step(1 / 60f);
        PointAt(hero.CharacterButton.Node, right: 100);
        Tree.Step(1 / 60f);
        Tree.Input.Release(Key.MouseLeft);
        Tree.Run(1.9f);
        Assert.Equal(50, MathF.Abs(hero.Toy.Turn), .1f);
        Settle();

        Assert.Equal(0, hero.Toy.Turn);
        Assert.Equal(["clicked"], Heard);
    }

    [Theory]
    [InlineData("GEMS_TO_TARGET", 0)]
    [InlineData("NO_SUCH_EFFECT", 1)]
    public void A_flight_arrives_with_or_without_an_effect_and_leaves_nothing_playing(string effect, int errors)
    {
        var (source, target) = (new Node("Source", Place.Left(10, 10)), new Node("Target", Place.Right(10, 10)));
        Open(source, target);
        var effects = Resolve<UIParticlesEffectsUseCases>();

        effects.ShowResourceExplosion(eResource.GEMS, source);
        effects.AddParticleAnimated(effect, source, target, () => Heard.Add("arrived"));
        Tree.Run(.3f);
        Assert.Equal(2 - errors, Tree.Running<UIParticles>().Count);
        Settle();

        Assert.Equal(["arrived"], Heard);
        Assert.Empty(Tree.Running<UIParticles>());
        Assert.Equal(errors, Logged.Errors.Count);
    }

    [Fact]
    public void A_bubble_stays_in_the_window_and_turns_round_in_the_middle_of_a_motion()
    {
        var bubble = new Bubble();
        Open(new Node("Bubble", Place.Centre(400, 200)) { bubble, new Node("Content") { new CanvasGroup().As(out bubble.Content) } });

        bubble.Show(new Vector2(1900, 500));
        Tree.Run(.05f);
        bubble.Hide().AppendCallback(() => Heard.Add("went on"));
        Tree.Run(.05f);
        bubble.Show(new Vector2(1900, 300));
        Settle();

        Assert.True(bubble.IsRunning);
        Assert.Equal(new Box(1504, 200, 1904, 400), bubble.Content.Node.Rect.InWindow);
        Assert.Equal(["went on"], Heard);
    }

    [Theory]
    [InlineData(2, 0)]
    [InlineData(20, 2632)]
    public void Scrolling_to_the_last_item_goes_as_far_as_the_content_allows(int count, float offset)
    {
        var list = Lists.Scrolling("List", Axis.Horizontal, Place.Centre(1400, 200), gap: 0, out var items).Require<ScrollView>();
        for (var i = 0; i < count; i++) items.Add(new Node("Item", Place.Item(200, 100)));
        Open(list.Node);

        list.SmoothScrollToCenter(items.Children[^1], .3f);
        Settle();

        Assert.Equal(offset, list.Offset);
    }

    sealed class Page : SubMenu<string>;

    sealed class Bubble : InfoPopupWidget<string>;

    sealed class Rich(IWallet wallet) : IAlertIndicatorCondition
    {
        public bool ShouldIndicatorBeVisible => GetAlertAmount() > 0;

        public int GetAlertAmount() => wallet.GetAmount(eResource.MONEY) - 100;
    }
}
