using Autofac;
using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.Game.Tests.Backend;
using Gorvash.GameData;
using Gorvash.Menus;
using Newtonsoft.Json.Linq;

namespace Gorvash.Game.Tests.Window;

/// <summary>
/// The screens with game data that the shipped content lacks: a pause between two seasons, a feature on the trophy road, and a level that
/// takes tokens.
/// </summary>
public sealed class UnusualContentTests : IDisposable
{
    const int PauseSeconds = 100;

    readonly StoppedClock _clock = new();
    readonly TestServer _server;
    readonly TestClient _client;

    public UnusualContentTests()
    {
        var game = GameDataDocument.Assemble().GameData;
        var season = game["seasonPass"]!["SEASON_LANTERNS"]!;
        var end = (int)season["end_date"]! - PauseSeconds;
        season["end_date"] = end;
        _clock.Now = DateTimeOffset.FromUnixTimeSeconds(end - 5);

        var stop = game["eloRewards"]!["ELO_REWARD_01"]!;
        stop["reward_types"] = new JArray("feature");
        stop["reward_ids"] = new JArray("codex");

        var levels = game["tokenEntities"]!["TOKEN_DIZ"]!;
        levels["level_up_tokens"]![1] = 5;
        levels["level_up_resources_amounts"]![1] = new JArray(0, 1);

        _server = new TestServer(new GameDataDocument(game), _clock);
        _client = new TestClient(_server, adjust: setup => setup with
        {
            Screens = new GameScreens(),
            Install = builder => builder.RegisterInstance<TimeProvider>(_clock),
        });
        _client.Game.Start();
        _client.Until(() => LobbyScene.MenusOf(_client.Game.Tree)?.MainMenu is { HasFocus: true });
    }

    GorvashUISystem Menus => LobbyScene.MenusOf(_client.Game.Tree)!;

    public void Dispose()
    {
        _client.Dispose();
        _server.Dispose();
    }

    [Theory]
    [InlineData(true, "PremiumPassPopupMenu")]
    [InlineData(false, "MainMenu")]
    public void The_next_pass_is_offered_once_to_whom_the_last_season_sent_away(bool isLookingAtThePass, string screen)
    {
        var seasons = _client.Resolve<SeasonPassEventsSystem>();
        if (isLookingAtThePass) InLobby<SeasonPassMenuController>().ShowMenu();
        Settle();

        _clock.Now += TimeSpan.FromSeconds(10);
        _client.Until(() => !seasons.IsSeasonPassActive);
        Settle();
        Assert.Equal("MainMenu", Menus.ScreenOnTop);

        _clock.Now += TimeSpan.FromSeconds(PauseSeconds);
        _client.Until(() => seasons.IsSeasonPassActive);
        Settle();
        Assert.Equal(screen, Menus.ScreenOnTop);

        Menus.HideAll();
        Settle();
        Assert.Equal("MainMenu", Menus.ScreenOnTop);
        Assert.Empty(_client.Log.Errors);
    }

    [Fact]
    public void A_feature_is_claimed_without_anything_to_unwrap_and_the_lobby_then_shows_the_next_prize()
    {
        var (road, service) = (InLobby<EloRewardsMenuController>(), InLobby<EloRewardsUIService>());
        road.ShowMenu();
        Settle();
        var stop = road.Menu.Cells.Widgets[0];
        Assert.Equal(("Codex", true, false), (stop.Prize.Name.Text, stop.Prize.Heap.IsRunning, stop.Prize.Amount.IsRunning));
        Assert.Equal("icon_gift", service.GetCurrentClaimableRewardIconName());

        stop.ClaimButton.Invoke();
        _client.Until(() => road.Menu.Cells.Widgets[0].Model.IsClaimed);
        Settle();

        Assert.Equal("EloRewardsMenu", Menus.ScreenOnTop);
        Assert.Equal("icon_coins_few", service.GetCurrentClaimableRewardIconName());
        Assert.Empty(_client.Log.Errors);
    }

    [Theory]
    [InlineData(4, false)]
    [InlineData(5, true)]
    public void A_level_is_on_offer_only_with_enough_tokens_whatever_the_player_can_pay(int tokens, bool isOffered)
    {
        var (page, details) = (InLobby<HeroInfoMenuController>(), InLobby<TechniqueDetailsMenuController>());
        _client.Resolve<GorvashGameDynamicModel>().TokenEntities["TOKEN_DIZ"].Tokens = tokens;

        page.ShowMenu("HERO_DIZ");
        Settle();
        details.ShowMenu("HERO_DIZ", withUpgradeInfo: true);
        Settle();

        Assert.Equal(isOffered, page.Menu.Stats.ImproveButton.Node.Active);
        Assert.Equal(isOffered, details.Menu.Stats.ImproveButton.Node.Active);
        Assert.Empty(_client.Log.Errors);
    }

    T InLobby<T>() where T : notnull => _client.Game.Tree.FindScene(LobbyScene.Instance.Name)!.Scope.Resolve<T>();

    /// <summary>Gives the client time to notice a new season. It looks for one once a second, and any reply may have brought one.</summary>
    void Settle()
    {
        _clock.Now += TimeSpan.FromSeconds(1);
        _client.Game.Tree.Run(2);
    }
}
