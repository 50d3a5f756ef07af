using Autofac;
using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.Engine.UI;
using Gorvash.GameData;
using Gorvash.Sim;

namespace Gorvash.MatchView.Tests;

public sealed class MatchFlowTests
{
    [Fact]
    public void A_match_goes_from_the_ready_screen_to_the_ranking_and_on_to_the_next()
    {
        using var match = new ShownMatch(match: new QuickMatch { Autopilot = new FighterPilot() });
        match.RunUntil(() => match.Hud.ReadyScreenMenu.IsSubscribedToEvents, seconds: 1);
        Assert.Superset(Nicks(match).ToHashSet(), TextsOn(match.Hud.ReadyScreenMenu).ToHashSet());

        match.Fighting().RunUntil(() => match.Hud.LeaderboardMenu.IsSubscribedToEvents, seconds: 200, step: 0.1f);
        var standings = match.Resolve<GameplayMatchCachedStateService>();
        var result = match.Resolve<MatchResultCacheService>().Last!;
        Assert.Equal(4, Nicks(match).Intersect(TextsOn(match.Hud.LeaderboardMenu)).Count());
        Assert.Equal(standings.GetPlayerPosition(0), result.Position);
        Assert.True(result.Statistics["APPLY_DAMAGE"] > 0);

        var firstScene = match.Tree.FindScene(GameplayScene.SCENE_NAME_GAMEPLAY)!;
        match.Tree.Run(1);
        match.Click(match.Hud.LeaderboardMenu.ContinueButton.Node);
        Assert.False(firstScene.IsLoaded);

        match.Fighting();
        Assert.Equal(4, match.Tree.Running<CharacterEntityView>().Count);
        Assert.Equal(QuickMatch.Content.HeroIds[1], match.Frame.GetCharacterData(match.Hero(0))!.Id);
    }

    /// <summary>On a slow machine, one picture after the loading screen can last long.</summary>
    [Fact]
    public void The_header_is_gone_before_the_first_ready_screen_arrives()
    {
        using var match = new ShownMatch();
        match.RunUntil(() => match.Hud.ReadyScreenMenu.IsShown);

        var timer = match.Hud.Header.TimerWidget.Node.GetInParents<GameplayHeaderElement>()!;
        Assert.Equal(0, timer.Node.Require<CanvasGroup>().Alpha);
    }

    [Fact]
    public void A_match_is_played_by_the_game_data_that_the_server_sent()
    {
        var sent = GorvashGameStaticModel.From(GameDataDocument.Assemble());
        sent.gorvashCharacterSettings["DEFAULT"].initialSouls = 77;

        using var match = new ShownMatch(install: builder => builder.RegisterInstance(sent)).Fighting();

        Assert.Equal(77, match.Frame.Get<CharacterCurrencies>(match.Hero(0)).GetAmount(eGameplayCurrencyType.SOULS));
    }

    [Fact]
    public void A_defeated_player_gets_one_ranking_that_no_later_screen_covers()
    {
        var machine = new Machine();
        using var match = new ShownMatch(install: builder => builder.RegisterInstance(machine).As<IMatchMachine>()).Fighting();
        machine.Results = match.Resolve<MatchResultCacheService>();

        match.Defeat(0, by: 1);
        match.Tree.Run(0.1f);
        Assert.DoesNotContain(TextsOn(match.Hud.NotificationsWidget), text => text.Contains("DEFEATED"));
        match.Frame.Events.StartPhasePreShop(1);
        match.Frame.Events.StartPhasePostShop(1);
        match.Frame.Events.GameOver(new PlayerInfoOnGameOver { PlayerIndex = 0 }, GameOverReason.TimeOut);
        match.Tree.Run(2.5f);

        Assert.Equal(["start", "finish as 4", "finish event"], machine.Calls);
        Assert.True(match.Hud.LeaderboardMenu.IsSubscribedToEvents && machine.Results.Last!.IsLocalPlayerDead);
        Assert.False(match.Hud.ReadyScreenMenu.Node.Active || match.Hud.StartScreenMenu.Node.Active);
        Assert.Contains("DEFEAT", match.Sounds);
    }

    [Fact]
    public void Bots_go_by_the_names_that_were_drawn_for_them()
    {
        using var match = new ShownMatch(withBots: true).Fighting();

        var drawn = LocalMatch.Bots(QuickMatch.Content, seed: 1, elo: 0, seats: 1, count: 3);
        Assert.Equal(drawn.Select(bot => bot.Name), Nicks(match).Skip(1));
    }

    [Fact]
    public void The_last_one_standing_wins_with_the_points_of_the_last_blow()
    {
        using var match = new ShownMatch().Fighting();
        var nicks = Nicks(match);

        match.Defeat(2, by: 1);
        match.Tree.Run(0.5f);
        Assert.Contains($"{nicks[1]} defeated {nicks[2]}".ToUpperInvariant(), TextsOn(match.Hud.NotificationsWidget));
        foreach (var slot in new[] { 1, 3 })
        {
            match.Defeat(slot, by: 0);
            match.Tree.Run(0.1f);
        }

        var ranking = match.Resolve<IGameplayMatchUIModelRepository>().GetUILeaderboardMenuModel().leaderboard;
        Assert.Equal([nicks[0], nicks[3], nicks[1], nicks[2]], ranking.Select(row => row.nick));
        Assert.Equal([("icon_leaderboard_first", "-"), ("icon_leaderboard_dead", "00:01")],
            ranking.Take(2).Select(row => (row.positionIcon, row.time)));
        var points = match.Frame.GetCurrencyAmount(eGameplayCurrencyType.POINTS, match.Hero(0));
        Assert.Equal(points, match.Resolve<MatchResultCacheService>().Last!.StatisticsMax["MAX_SCORE"]);
        match.Tree.Run(2);
        Assert.Contains("VICTORY", match.Sounds);
    }

    [Theory]
    [InlineData(1651, true)]
    [InlineData(1650, false)]
    public void The_underdog_faces_somebody_better_by_more_than_the_threshold(int opponent, bool expected)
    {
        using var match = new ShownMatch().Fighting();
        var players = match.Resolve<GameplayMatchCachedStateService>().InfoState.CharactersState;
        (players[0].ELO, players[2].ELO) = (1500, opponent);

        Assert.Equal(expected, match.Resolve<IGameplayMatchUIModelRepository>().GetReadyScreenUIModel(0).isUnderdog);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.05f)]
    [InlineData(1)]
    [InlineData(12)]
    public void It_can_be_closed_at_any_moment(float seconds)
    {
        var match = new ShownMatch(new() { LagMs = 100 }, new QuickMatch { Autopilot = new FighterPilot() });
        var runner = match.Runner;
        match.Tree.Run(seconds);

        match.Dispose();

        Assert.False(runner.IsSimRunning);
    }

    static List<string> Nicks(ShownMatch match) =>
        [.. Enumerable.Range(0, 4).Select(slot => match.Resolve<GameplayMatchCachedStateService>().InfoState.CharactersState[slot].Nick)];

    static IEnumerable<string> TextsOn(Component screen) =>
        screen.Node.GetAllInChildren<Label>().Where(label => label.IsRunning).Select(label => label.Text);

    sealed class Machine : IMatchMachine
    {
        public List<string> Calls { get; } = [];
        public MatchResultCacheService? Results { get; set; }

        public void OnStartGameplay() => Calls.Add("start");
        public void FinishMultiplayer() => Calls.Add($"finish as {Results!.Last?.Position}");
        public void SendFSMFinishEvent() => Calls.Add("finish event");
        public void Exit() => Calls.Add("exit");
    }
}
