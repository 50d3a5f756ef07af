using Autofac;
using Gorvash.Client.Kernel;

namespace Gorvash.Menus.Tests;

public sealed class StackTests : TestMenus
{
    readonly Screen _lobby, _a, _b, _c;

    public StackTests()
    {
        (_lobby, _a, _b, _c) = (NewScreen("Lobby"), NewScreen("A"), NewScreen("B"), NewScreen("C"));
        UI.SetMainMenu(_lobby.Menu);
        UI.ShowMainMenu();
        Settle();
        Resolve<UIEventsEmitter>().Emitted += Heard.Add;
        Heard.Clear();
    }

    [Fact]
    public void A_screen_goes_through_its_hooks_in_order_and_Escape_closes_it()
    {
        _a.ShowMenu();
        Tap(Key.Escape);
        Settle();
        Assert.Equal("A", UI.ScreenOnTop);

        Tap(Key.Escape);
        Settle();

        Assert.Equal(
            ["A pre-show", "A model", "A focus", "A_opened", "A post-show", "A pre-hide", "Lobby focus", "A_closed", "A post-hide"], Heard);
        Assert.Equal("Lobby", UI.ScreenOnTop);
        Assert.Empty(Logged.Problems);
    }

    [Fact]
    public void Of_two_screens_on_their_way_only_the_upper_gets_the_focus_and_the_gate_waits_for_both()
    {
        _a.ShowMenu();
        Tree.Run(.1f);
        _b.ShowMenu();
        Tree.Run(.15f);
        Assert.True(_a.IsVisible && IsGateShut);

        Settle();

        Assert.False(IsGateShut);
        Assert.Equal(["B focus"], Heard.Where(line => line.EndsWith("focus")));
        Assert.True(_b.Menu.SortingOrder > _a.Menu.SortingOrder);
    }

    [Fact]
    public void The_lobby_never_shows_between_a_screen_and_the_one_that_takes_its_place()
    {
        _a.ShowMenu();
        Settle();

        _a.HideMenuInstantly();
        _b.ShowMenu();
        for (var picture = 0; picture < 30; picture++)
        {
            Tree.Step(1 / 60f);
            Assert.Contains([_a.Menu.Node, _b.Menu.Node], screen => screen.Active && screen.Require<CanvasGroup>().Alpha == 1);
            if (picture == 5) Assert.True(IsGateShut);
        }

        Assert.True(_b.Menu.HasFocus);
    }

    [Fact]
    public void A_hide_in_the_picture_of_the_show_is_refused_but_its_hooks_run()
    {
        _a.ShowMenu();
        _a.HideMenu();
        Settle();

        Assert.True(_a.IsOpen && _a.IsVisible);
        Assert.Contains("A post-hide", Heard);
        Assert.Contains("is transitioning", Assert.Single(Logged.Errors));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void All_screens_close_from_the_top_down(bool instantly)
    {
        OpenAll();

        UI.HideAll(instantly);
        Assert.Empty(UI.MenusStack);
        Settle();

        Assert.Equal(["C_closed", "B_closed", "A_closed"], Heard.Where(line => line.EndsWith("_closed")));
        Assert.False(IsGateShut || _a.IsVisible || _b.IsVisible || _c.IsVisible);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Closing_down_to_a_screen_gives_the_focus_to_that_one_alone(bool instantly)
    {
        OpenAll();

        _ = instantly ? UI.CloseToInstantly(_a.Menu) : UI.CloseTo(_a.Menu);
        Settle();

        Assert.Equal(["A focus"], Heard.Where(line => line.EndsWith("focus")));
        Assert.Empty(Logged.Problems);
    }

    [Fact]
    public void A_hide_that_has_to_wait_happens_when_the_screen_above_has_gone_unless_it_is_taken_back()
    {
        OpenAll();
        _a.HideWhenPossible(instantly: true);
        _b.HideWhenPossible(instantly: true);
        _a.ShowWhenPossible();
        Settle();
        Assert.Equal(3, UI.MenusStack.Count);

        _c.HideMenu();
        Settle();

        Assert.Equal("A", UI.ScreenOnTop);
        Assert.True(_a.Menu.HasFocus);
        Assert.Empty(Logged.Problems);
    }

    [Fact]
    public void Events_reach_the_visible_screens_and_the_lobby_last()
    {
        _a.ShowMenu();
        _b.ShowMenu();
        Settle();
        _c.ShowMenu();
        Heard.Clear();

        UI.PropagateToListeners<Screen>(screen => Heard.Add(screen.Name));
        Assert.Equal(["B", "A", "Lobby"], Heard);

        Heard.Clear();
        Resolve<IMessageBus>().Notify(new News());
        Assert.Equal(["A news", "B news", "Lobby news"], Heard.Order());

        // The screen that was still arriving gets the message as soon as it has arrived.
        Heard.Clear();
        Settle();
        Assert.Equal(["C post-show", "C news"], Heard[^2..]);
    }

    [Fact]
    public void A_screen_whose_hook_fails_does_not_lock_the_player_out()
    {
        Tree.Strict = false;
        _a.Fails = true;
        _a.ShowMenu();
        Settle();

        Tap(Key.Escape);
        Settle();

        Assert.Equal("Lobby", UI.ScreenOnTop);
        Assert.False(IsGateShut);
    }

    [Fact]
    public void A_scene_that_goes_while_a_menu_moves_leaves_the_gate_open()
    {
        _a.ShowMenu();
        Scene.Unload();
        Settle();

        Assert.False(IsGateShut);
    }

    [Theory]
    [InlineData("BackButton", "Lobby")]
    [InlineData("Play", "A")]
    public void A_tutorial_lets_Escape_through_only_when_it_points_at_the_back_button(string pointedAt, string expected)
    {
        var exit = new Exit();
        UI.WayOut = exit;
        _a.ShowMenu();
        Settle();
        Tree.Main.Scope.Resolve<UIStage>().Filter.ClickableObject = pointedAt;

        Tap(Key.Escape);
        Assert.Equal((expected, 0), (UI.ScreenOnTop, exit.Calls));

        _a.HideMenu();
        Settle();
        Tap(Key.Escape);
        Assert.Equal(1, exit.Calls);
    }

    void OpenAll()
    {
        foreach (var screen in new[] { _a, _b, _c }) screen.ShowMenu();
        Settle();
        Heard.Clear();
    }

    Screen NewScreen(string name) => new(name, Heard) { UISystem = UI, Bus = Resolve<IMessageBus>() };

    sealed record News : IMessageBusEvent;

    sealed class Exit : IWayOut
    {
        public int Calls { get; private set; }

        public bool IsAsking => false;

        public void OnBackKey() => Calls++;
    }

    sealed class Screen(string name, List<string> heard)
        : GorvashMenuController<GorvashMenuView>(() => Frames.Screen(new GorvashMenuView(), "UI_GAME_TITLE"))
    {
        public string Name => name;

        public bool Fails { get; set; }

        public override void OnMenuShowStarted() => Note(Fails ? throw new InvalidDataException() : "model");

        public override void OnGainFocus() => Note("focus");

        protected override void InitializeInternal() => Menu.Node.Name = name;

        protected override void SubscribeToEventsInternal() => On<News>(_ => Note("news"));

        protected override void PreShow() => Note("pre-show");

        protected override void PostShow() => Note("post-show");

        protected override void PreHide() => Note("pre-hide");

        protected override void PostHide() => Note("post-hide");

        void Note(string what) => heard.Add($"{name} {what}");
    }
}
