using System.Collections.Concurrent;
using Autofac;
using Gorvash.Client;
using Gorvash.Client.Kernel;
using Gorvash.Economy;
using Gorvash.Engine;
using Gorvash.Engine.Sound;
using Gorvash.Engine.UI;
using Gorvash.Game.Tests.Backend;
using Gorvash.GameData;
using Gorvash.Look;
using Gorvash.MatchView;
using Gorvash.Menus;
using Gorvash.Sim;

namespace Gorvash.Game.Tests.Window;

public sealed class LobbyTests : IDisposable
{
    readonly TestServer _server = new(TestServer.WithBrittleHero());
    readonly TestClient _client;

    public LobbyTests()
    {
        _client = new TestClient(_server, adjust: setup => setup with { Screens = new GameScreens() });
        _client.Game.Start();
        Tree.Step(1 / 60f);
        StayCoveredUntilTheLobbyAnswers();
    }

    NodeTree Tree => _client.Game.Tree;

    string? ScreenOnTop => LobbyScene.MenusOf(Tree)?.ScreenOnTop;

    public void Dispose()
    {
        _client.Dispose();
        _server.Dispose();
    }

    [Fact]
    public void Play_leads_into_a_match_and_its_ranking_back_into_the_lobby()
    {
        PressEnter();
        var runner = _client.Resolve<SimulationRunner>();
        StayCoveredUntil(() => ScreenOnTop is null && Tree.Running<GameplayReadyScreenMenu>() is [{ IsSubscribedToEvents: true }]);
        Assert.True(runner.IsSimRunning);

        _client.Until(() =>
        {
            Tree.Step(.15f);
            if (Tree.Running<GameplayShopMenu>() is [{ IsShown: true }]) PressEnter();
            return Tree.Running<LeaderboardMenu>() is [{ IsSubscribedToEvents: true }];
        });
        PressEnter();
        StayCoveredUntilTheLobbyAnswers();

        _client.Until(() => !runner.IsSimRunning);
        Assert.True(_client.Resolve<IGorvashSoundService>().VolumeAt(default) > 0);
        Assert.Empty(_client.Log.Errors);
    }

    [Fact]
    public void The_search_fades_into_the_ready_screen_and_into_the_screen_before_it_if_the_match_fails_just_then()
    {
        // A party can set off while the player is on another screen, which must not shine through the search.
        var news = InLobby<NewsMenuController>();
        news.ShowMenu();
        Tree.Run(1);
        _client.Resolve<MultiplayerMachine>().StartMultiplayer();
        _client.Until(() => Tree.Running<GameplayReadyScreenMenu>().Count > 0);
        Tree.Step(.1f);
        var menus = LobbyScene.MenusOf(Tree)!.UIContainer.Require<CanvasGroup>();
        Assert.InRange(menus.Alpha, .01f, .99f);
        Assert.False(news.Menu.Node.Require<Canvas>().Enabled);

        _client.Resolve<IGameplaySceneLoader>().UnloadGameplayScene();
        _client.Resolve<IMessageBus>().Notify(new MatchAbortedEvent());
        Tree.Step(1 / 60f);
        StayCoveredUntil(() => news.Menu.HasFocus);
        Assert.Equal((1, true), (menus.Alpha, news.Menu.Node.Require<Canvas>().Enabled));
    }

    [Fact]
    public void A_player_on_a_server_for_one_shares_the_address_that_it_will_have_for_guests()
    {
        _client.Resolve<CoreServerSettings>().IsForOneOnly = true;

        InLobby<FriendsUIService>().ShareFriendLink();

        Assert.EndsWith("\n" + AloneWidget.GuestAddress, _client.Resolve<Clipboard>().Text, StringComparison.OrdinalIgnoreCase);
    }

    [Fact]
    public void The_summary_stays_when_the_match_that_was_left_goes_into_its_next_phase()
    {
        PressEnter();
        _client.Until(() => ScreenOnTop is null);
        var runner = _client.Resolve<SimulationRunner>();
        var hasPhaseBegun = false;
        runner.Subscribe<EventStartPhasePreShop>(this, started => hasPhaseBegun |= started.Phase == 1);

        _client.Resolve<IMessageBus>().Notify(new GameFinishedEvent());
        runner.Game.Verified.Events.StartPhasePreShop(1);
        _client.Until(() => hasPhaseBegun);

        Assert.Equal("EloRangeSummaryMenu", ScreenOnTop);
    }

    [Fact]
    public void A_refused_call_takes_the_loading_popup_down_and_leads_through_a_restart()
    {
        var before = LobbyScene.MenusOf(Tree);
        LoadingPopup.While(() => _client.Resolve<CallFactory>().Send<CallUpdateNick>(call => call.Nick = "?"));
        _client.Until(() => ScreenOnTop == "GenericPopupMenu" && !before!.IsAnyMenuMoving);
        Assert.Single(before!.MenusStack);

        PressEnter();
        _client.Until(() => LobbyScene.MenusOf(Tree) != before);
        StayCoveredUntilTheLobbyAnswers();
        Assert.Empty(_client.Log.Problems);
    }

    [Fact]
    public void The_loading_popup_goes_by_itself_when_no_call_is_sent()
    {
        string? whileSending = null;
        LoadingPopup.While(() => whileSending = ScreenOnTop);
        Tree.Run(1);

        Assert.Equal(("LoadingPopupMenu", "MainMenu"), (whileSending, ScreenOnTop));
        Assert.Empty(_client.Log.Problems);
    }

    [Fact]
    public void The_loading_popup_outlasts_a_call_that_ends_before_its_own_goes_out()
    {
        var calls = _client.Resolve<CallFactory>();
        var hasEnded = false;
        calls.Send<CallUpdateNick>(call => call.Nick = "Tinka", _ => hasEnded = true);

        // The first of these calls opens the popup. At the second, the popup is still arriving.
        var sent = new List<string>();
        LoadingPopup.While(() => sent.Add($"first under {ScreenOnTop}"));
        LoadingPopup.While(() => sent.Add($"second under {ScreenOnTop}"));
        Assert.True(SpinWait.SpinUntil(() =>
        {
            Tree.Step(0);
            return hasEnded;
        }, TimeSpan.FromSeconds(30)));
        Tree.Run(1);

        Assert.Equal(["first under LoadingPopupMenu", "second under LoadingPopupMenu"], sent);
        Assert.Equal("MainMenu", ScreenOnTop);
    }

    [Fact]
    public void The_loading_popup_outlasts_a_call_that_ends_while_its_own_is_on_the_way()
    {
        var calls = _client.Resolve<CallFactory>();
        var (earlier, own) = (new TaskCompletionSource(), new TaskCompletionSource());
        var (isSent, ended) = (false, 0);
        _server.Link.Before(Wire.Echo.Path, earlier.Task.Wait);
        _server.Link.Before("UpdateNick", own.Task.Wait);

        calls.Send<CallEcho>(fill: null, _ => ended++);
        LoadingPopup.While(() =>
        {
            calls.Send<CallUpdateNick>(call => call.Nick = "Tinka", _ => ended++);
            isSent = true;
        });
        _client.Until(() => isSent);

        List<string?> screens = [];
        foreach (var gate in new[] { earlier, own })
        {
            gate.SetResult();
            _client.Until(() => ended > screens.Count);
            Tree.Run(1);
            screens.Add(ScreenOnTop);
        }

        Assert.Equal(["LoadingPopupMenu", "MainMenu"], screens);
    }

    [Fact]
    public void After_a_match_the_season_panel_names_a_level_only_once_its_bar_is_full()
    {
        var points = _client.Resolve<PlayerResourcesService>();
        var levels = _client.Resolve<SeasonPassEventsSystem>().CurrentActiveSeasonPass!.Rewards.CommonRewards;
        points.AddAmount("gorvash_points", levels[2].points - 10);
        Tree.Step(1 / 60f);
        _client.Resolve<IMessageBus>().Notify(new OnGameMatchStarted());
        points.AddAmount("gorvash_points", 10 + levels[3].points - levels[2].points);

        var panel = Tree.FindScene(LobbyScene.Instance.Name)!.Root.FindDescendant("SeasonPassPlace")!;
        List<string> shown = [];
        for (var picture = 0; picture < 180; picture++)
        {
            Tree.Step(1 / 60f);
            if (panel.GetAllInChildren<Label>()[0].Text is var title && title != shown.LastOrDefault()) shown.Add(title);
        }

        Assert.Equal(["Season pass 1", "Season pass 2", "Season pass 3"], shown);
    }

    [Fact]
    public void Rewards_that_come_together_are_shown_one_after_the_other()
    {
        var rewards = InLobby<RewardOpeningMenuController>();
        rewards.Show(Prize.Resource("money", 50));
        rewards.Show(Prize.Resource("gems", 7));

        foreach (var amount in new[] { "50", "7" })
        {
            Tree.Run(2);
            Assert.Equal(amount, Assert.Single(rewards.Menu.Rewards.Widgets).Heap.AmountLabel.Text);
            PressEnter();
        }
        Tree.Run(1);

        Assert.Equal("MainMenu", ScreenOnTop);
        Assert.Empty(_client.Log.Problems);
    }

    [Fact]
    public void A_press_that_was_meant_for_Play_unwraps_a_new_hero_and_does_not_close_its_screen()
    {
        var rewards = InLobby<RewardOpeningMenuController>();
        rewards.Show(Prize.Hero("HERO_ZODO"));
        _client.Until(() => rewards.Menu.HasFocus);
        PressEnter();

        Assert.True(Assert.Single(rewards.Menu.Rewards.Widgets).ToySide.Active);
        Assert.Equal("RewardOpeningMenu", ScreenOnTop);
    }

    [Fact]
    public void Season_points_from_a_match_fly_to_the_lobby_once_it_is_in_front_again()
    {
        bool AreFlying() => Tree.Running<UIParticles>().Any(effect => effect.Node.Name == "GORVASH_POINTS_TO_TARGET");

        var shop = InLobby<ShopMenuController>();
        _client.Resolve<IMessageBus>().Notify(new OnGameMatchStarted());
        shop.ShowMenu();
        Tree.Run(1);
        _client.Resolve<PlayerResourcesService>().AddAmount("gorvash_points", 30);
        Tree.Run(.3f);
        Assert.False(AreFlying());

        // The second time, the player has left the lobby again while they flew.
        for (var time = 0; time < 2; time++)
        {
            shop.HideMenu();
            Tree.Run(.5f);
            Assert.True(AreFlying());

            shop.ShowMenu();
            Tree.Run(.25f);
            Assert.False(AreFlying());
        }

        // The third time, a tour begins on the return.
        shop.HideMenu();
        Tree.Run(.25f);
        var user = _client.Resolve<UserModel>();
        user.IsTutorialRunning = true;
        Tree.Run(.25f);
        Assert.False(AreFlying());

        user.IsTutorialRunning = false;
        InLobby<MainMenuController>().Refresh();
        Tree.Run(.5f);
        Assert.True(AreFlying());
    }

    [Fact]
    public void Quests_fall_silent_with_the_summary_that_counts_them()
    {
        foreach (var quest in _client.Resolve<GorvashQuestsSystem>().GetAllQuests()) quest.Record.VisualProgress = ["1/99"];
        List<string> heard = [];
        _client.Resolve<Mixer>().Started += (name, _) => heard.Add(name);

        var summary = InLobby<GameSummaryMenuController>();
        summary.ShowMenu();
        _client.Until(() => heard.Contains("QuestProgressFill"));
        Tree.Run(.4f);
        heard.Clear();
        summary.HideMenu();
        Tree.Run(1);

        Assert.DoesNotContain("QuestProgressFill", heard);
    }

    [Fact]
    public void New_season_levels_are_cheered_only_while_the_season_pass_is_open()
    {
        var pass = InLobby<SeasonPassMenuController>();
        pass.ShowMenu(onQuests: false);
        Tree.Run(1);
        List<string> heard = [];
        _client.Resolve<Mixer>().Started += (name, _) => heard.Add(name);
        var levels = _client.Resolve<SeasonPassEventsSystem>().CurrentActiveSeasonPass!.Rewards.CommonRewards;
        _client.Resolve<PlayerResourcesService>().AddAmount("gorvash_points", levels[1].points + 10);
        _client.Resolve<IMessageBus>().Notify(new OnSeasonPassRefreshed());
        Assert.Contains("QuestProgressFill", heard);

        // The bar is still filling up to the new level, and would go on there.
        pass.HideMenu();
        heard.Clear();
        Tree.Run(2);
        Assert.DoesNotContain("QuestProgressFill", heard);
    }

    [Fact]
    public void The_season_pass_has_its_skip_button_in_place_while_it_fades_in()
    {
        var pass = InLobby<SeasonPassMenuController>();
        pass.ShowMenu(onQuests: false);
        Tree.Run(.1f);
        var place = pass.Menu.RewardsSubMenu.SkipButton.Node.Rect;
        var before = place.InWindow;
        Tree.Run(1);

        Assert.Equal(before, place.InWindow);
    }

    [Fact]
    public void News_that_were_read_are_no_longer_marked_when_the_lobby_comes_into_sight()
    {
        var news = InLobby<NewsMenuController>();
        var mark = InLobby<MainMenuController>().Menu.Node.FindDescendant("NewsPlace")!.FindDescendant("Dot")!;
        Assert.True(mark.Active);

        news.ShowMenu();
        Tree.Run(1);
        news.HideMenu();
        Tree.Step(1 / 60f);
        Assert.False(mark.Active);
    }

    [Fact]
    public void The_lobby_shows_the_trophy_roads_next_prize_as_soon_as_the_last_one_is_claimed()
    {
        var rewards = _client.Resolve<EloRewardsSystem>().GetEloRewards().ToList();
        rewards[1].rewardIds = ["gems"];
        var road = InLobby<EloRewardsMenuController>();
        road.ShowMenu();
        Tree.Run(1);
        road.Menu.ClaimClicked.OnNext(rewards[0].id);
        _client.Until(() => ScreenOnTop == "RewardOpeningMenu");

        var prize = InLobby<MainMenuController>().Menu.Node.FindDescendant("TrophyRoad")!.GetInChildren<IconWidget>()!;
        Assert.Equal("icon_gems_few", prize.Image.Sprite!.Name);
    }

    [Theory]
    [InlineData("MainMenu")]
    [InlineData("ShopMenu")]
    public void A_match_that_was_left_takes_its_music_along(string screen)
    {
        // A party can set off while the player is on another screen.
        if (screen != "MainMenu") InLobby<ShopMenuController>().ShowMenu();
        _client.Until(() => ScreenOnTop == screen);
        var music = _client.Resolve<MusicService>();
        _client.Resolve<MultiplayerMachine>().StartMultiplayer();
        _client.Until(() => ScreenOnTop is null && music.Playlist == "fight");

        _client.Resolve<LeavingService>().LeaveMatch();
        _client.Until(() => ScreenOnTop == screen);

        Assert.Equal("lobby", music.Playlist);
    }

    [Fact]
    public void An_exchange_asks_gems_only_for_what_is_missing()
    {
        var wallet = _client.Resolve<PlayerResourcesService>();
        IResourceUIModel[] cost =
        [
            new BasicResourceUIModel(eResource.MONEY, wallet.GetAmount("money") + 300),
            new BasicResourceUIModel(eResource.POWER_TOKENS, wallet.GetAmount("power_tokens")),
        ];

        var exchange = InLobby<MissingResourcesService>().GetExchangeModel(cost, "UI_MISSING_RESOURCES_HERO_IMPROVE_FORMAT");

        Assert.Equal([new BasicResourceUIModel(eResource.MONEY, 300)], exchange.MissingResources);
        Assert.Equal(new BasicResourceUIModel(eResource.GEMS, wallet.ConvertToPremiumResource("money", 300)), exchange.ExchangeCost);
        Assert.True(exchange.ExchangeCost.Amount > 0);
    }

    [Fact]
    public void Every_feature_page_has_its_pictures_and_whole_texts()
    {
        var pages = InLobby<FeatureInfoMenuController>();
        foreach (var type in Enum.GetValues<eFeatureInfoType>())
        {
            pages.ShowMenu(type);
            Tree.Run(1, 1 / 20f);
            Assert.NotEmpty(pages.Menu.Steps.Widgets);
            Assert.Empty(_client.Resolve<UIStage>().TextsInSight().Where(text => text.Label.IsCut).Select(text => text.Label.Text));

            pages.HideMenu();
            Tree.Run(1, 1 / 20f);
        }

        Assert.Empty(_client.Log.Problems);
    }

    [Fact]
    public async System.Threading.Tasks.Task The_largest_screens_are_rehearsed_without_a_word()
    {
        // The rehearsal writes its errors past the client's log.
        var written = new ConcurrentQueue<string>();
        var usual = Log.Sink;
        Log.Sink = (_, line) => written.Enqueue(line);
        await ScreenRehearsal.Begin();
        Log.Sink = usual;
        var models = Tree.StartRoutine(LobbyScene.RehearseModels(Tree));
        Tree.Run(1);

        Assert.True(models.IsDone);
        Assert.Empty(_client.Log.Problems);
        Assert.DoesNotContain(written, line => line.Contains("rehearsal"));
    }

    [Fact]
    public void Every_page_of_the_codex_has_whole_texts()
    {
        var (relics, enemies) = (InLobby<CodexRelicPopupController>(), InLobby<EnemyInfoMenuController>());
        var codex = InLobby<CodexUIService>().GetCodexMenuUIModel();
        List<string> cut = [];
        void Read(IGorvashMenuController page)
        {
            Tree.Run(1, 1 / 5f);
            cut.AddRange(_client.Resolve<UIStage>().TextsInSight().Where(text => text.Label.IsCut).Select(text => text.Label.Text));
            page.HideMenu();
            Tree.Run(1, 1 / 5f);
        }

        foreach (var relic in codex.Relics.Entries)
        {
            relics.ShowMenu(relic.Id);
            Read(relics);
        }

        foreach (var enemy in codex.Enemies.Entries)
        {
            enemies.ShowMenu(enemy.Id);
            Read(enemies);
        }

        Assert.Empty(cut);
        Assert.Empty(_client.Log.Problems);
    }

    [Fact]
    public void A_profile_that_cannot_be_fetched_is_closed()
    {
        var profile = InLobby<UserInfoMenuController>();
        profile.ShowMenu("nobody");

        _client.Until(() => ScreenOnTop == "GenericPopupMenu");
        Tree.Run(1);
        InLobby<GenericPopupMenuController>().HideMenu();
        Tree.Run(2);

        Assert.Equal("MainMenu", ScreenOnTop);
    }

    [Fact]
    public void The_welcome_screen_stays_until_the_server_has_a_valid_name()
    {
        var welcome = InLobby<WelcomeMenuController>();
        welcome.ShowMenu();
        foreach (var (typed, screen) in new[] { ("Br", "WelcomeMenu"), ("am", "MainMenu") })
        {
            Tree.Run(1);
            Tree.Input.Type(typed);
            Tree.Step(1 / 60f);
            PressEnter();
            Tree.Run(1);
            _client.Until(() => ScreenOnTop != "LoadingPopupMenu");
            Tree.Run(1);
            Assert.Equal(screen, ScreenOnTop);
        }

        Assert.StartsWith("Bram#", _client.Resolve<UserModel>().Nick.Value);
    }

    [Fact]
    public void A_newcomers_lobby_comes_into_sight_with_the_chosen_name()
    {
        var (lobby, welcome) = (InLobby<MainMenuController>(), InLobby<WelcomeMenuController>());
        LobbyScene.MenusOf(Tree)!.HideMainMenu();
        welcome.ShowMenu();
        Tree.Run(1);
        Tree.Input.Type("Bram");
        Tree.Step(1 / 60f);
        PressEnter();

        _client.Until(() => lobby.Menu.IsTransitioning);
        Assert.Equal("Bram", lobby.Menu.Profile.Model.UserName);
    }

    LoadingPopupMenuController LoadingPopup => InLobby<LoadingPopupMenuController>();

    T InLobby<T>() where T : notnull => Tree.FindScene(LobbyScene.Instance.Name)!.Scope.Resolve<T>();

    void PressEnter()
    {
        Tree.Input.Press(Key.Enter);
        Tree.Step(1 / 60f);
        Tree.Input.Release(Key.Enter);
        Tree.Step(1 / 60f);
    }

    /// <summary>Waits until the lobby reacts to the player. Until then, something must cover the window in every picture.</summary>
    void StayCoveredUntilTheLobbyAnswers() =>
        StayCoveredUntil(() => LobbyScene.MenusOf(Tree)?.MainMenu is { HasFocus: true } && Tree.Running<SplashScreen>().Count == 0);

    void StayCoveredUntil(Func<bool> condition) => _client.Until(() =>
    {
        Assert.True(_client.Resolve<UIStage>().HidesWorld, $"Nothing covers the window at {Tree.Clock.Time} s.");
        return condition();
    });
}
