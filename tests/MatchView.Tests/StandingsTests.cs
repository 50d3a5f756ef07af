using Autofac;
using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.Engine.UI;
using Gorvash.GameData;
using Gorvash.Lockstep;
using Gorvash.Look;
using Gorvash.Sim;

namespace Gorvash.MatchView.Tests;

public sealed class StandingsTests
{
    public static TheoryData<string?, int, string> Names => new()
    {
        { null, 1, "Player 2" },
        { " \t\n", 1, "Player 2" },
        { "Two\nlines\u202E", 1, "Twolines" },
        { "<size=900>{0}", 1, "<size=900>{0}" },
        { "W", 8000, new string('W', PlayerNames.MaxLength) },
        { "a\U0001F600", 100, string.Concat(Enumerable.Repeat("a\U0001F600", PlayerNames.MaxLength / 2)) },
    };

    [Theory]
    [MemberData(nameof(Names))]
    public void Whatever_name_a_peer_sends_is_shown_as_one_short_plain_line(string? part, int times, string shown)
    {
        using var match = new ShownMatch();
        var name = part is null ? null : string.Concat(Enumerable.Repeat(part, times));
        match.Runner.Game.SendPlayerData(1, RuntimePlayer.ToByteArray(new RuntimePlayer { PlayerName = name }));
        match.Fighting();
        Assert.Contains(shown, PlainTexts(match.Hud));

        match.Defeat(1, by: 0);
        match.Tree.Run(0.1f);
        var winner = match.Resolve<GameplayMatchCachedStateService>().InfoState.GetLocalPlayerState()!.Nick;
        Assert.Contains($"{winner} defeated {shown}".ToUpperInvariant(), PlainTexts(match.Hud.NotificationsWidget));
    }

    [Theory]
    [InlineData("")]
    [InlineData("<b>NOBODY")]
    public void A_peer_with_an_unknown_hero_and_skin_is_shown_from_the_ready_screen_to_the_ranking(string id)
    {
        using var match = new ShownMatch { ExpectedProblems = [$"Skin {id} not found", "a placeholder stands in"] };
        match.Runner.Game.TickVerified += frame =>
        {
            if (frame.GetCharacterData(match.Hero(1)) is { } data) (data.Id, data.SkinId) = (id, id);
        };

        match.Fighting();
        Assert.NotNull(match.ViewOf(match.Hero(1)).GetInChildren<SkinViewData>());
        match.Defeat(0, by: 1);

        match.RunUntil(() => match.Hud.LeaderboardMenu.IsSubscribedToEvents);
    }

    [Fact]
    public void What_a_hero_earns_just_before_it_falls_counts_however_slow_the_picture()
    {
        using var match = new ShownMatch().Fighting();
        var start = match.Frame.Number;
        match.Runner.Game.TickVerified += frame =>
        {
            if (frame.Number == start + 1) match.Defeat(1, by: 0);
            if (frame.Number == start + 2) match.Defeat(0, by: 2);
        };

        match.Tree.Step(1f / 15);

        var result = match.Resolve<MatchResultCacheService>().Last!;
        Assert.Equal((3, 1), (result.Position, result.Statistics.GetValueOrDefault("CHARACTER_KILLED")));
    }

    [Fact]
    public void Who_falls_first_is_last_of_those_who_came()
    {
        using var match = new ShownMatch(new() { LagMs = 100 });
        ((LocalSession)match.Runner.Game).Leave(2);
        match.Fighting().Defeat(0, by: 3);

        match.RunUntil(() => match.Hud.LeaderboardMenu.IsSubscribedToEvents);

        var ranking = match.Resolve<IGameplayMatchUIModelRepository>().GetUILeaderboardMenuModel();
        Assert.Equal([("1", false, false), ("2", false, false), ("3", true, true)],
            ranking.leaderboard.Select(row => (row.position, row.isSelected, row.isDead)));
        Assert.Equal(3, match.Resolve<MatchResultCacheService>().Last!.Position);
    }

    [Fact]
    public void Behind_the_ranking_of_the_first_to_fall_the_match_goes_on_unheard_until_it_is_decided()
    {
        using var match = new ShownMatch().Fighting(waves: true);
        match.Defeat(0, by: 3);
        match.RunUntil(() => match.Hud.LeaderboardMenu.IsSubscribedToEvents);
        Assert.Contains("So far. The fight goes on.", PlainTexts(match.Hud.LeaderboardMenu));
        match.Tree.Run(1);
        match.Sounds.Clear();

        Assert.Equal(1, LeaderAfter(points: 5000, slot: 1));
        Assert.Equal(2, LeaderAfter(points: 20_000, slot: 2));
        Assert.All(match.Sounds, sound => Assert.StartsWith("Courtyard.", sound));

        // The hero that leads by points can still be defeated.
        match.Defeat(2, by: 1);
        ((LocalSession)match.Runner.Game).Leave(1);
        match.Tree.Run(.1f);
        Assert.Equal((3, "That's the result!"), (Leader(), match.Hud.LeaderboardMenu.StandingLabel.Text));
        Assert.Contains("is gone", PlainTexts(match.Hud.LeaderboardMenu));
        Assert.Equal(4, match.Resolve<MatchResultCacheService>().Last!.Position);

        int LeaderAfter(int points, int slot)
        {
            match.Frame.Get<CharacterCurrencies>(match.Hero(slot)).AddAmount(match.Frame, eGameplayCurrencyType.POINTS, points);
            match.Tree.Run(1);
            return Leader();
        }

        int Leader()
        {
            var players = match.Resolve<GameplayMatchCachedStateService>().InfoState.CharactersState;
            var first = PlainTexts(match.Hud.LeaderboardMenu).First(text => players.Values.Any(player => player.Nick == text));
            return players.First(player => player.Value.Nick == first).Key;
        }
    }

    [Fact]
    public void The_others_read_who_has_lost_touch_who_is_back_and_who_never_returned()
    {
        var lines = new Lines();
        using var match = new ShownMatch(install: builder => builder.RegisterInstance<IMatchLines>(lines)).Fighting();
        PlayerLine[] course = [PlayerLine.Silent, PlayerLine.Heard, PlayerLine.Silent];
        Assert.Equal(["HAS LOST TOUCH", "IS BACK", "HAS LOST TOUCH"], course.Select(After));
        Assert.Single(match.Hud.CharacterHudsPool.Live, bars => bars.SilentMark.Active);

        // The room knows that the player is gone a moment before the match does.
        Assert.Equal("HAS LOST TOUCH", After(PlayerLine.Gone));
        ((LocalSession)match.Runner.Game).Leave(2);
        Assert.Equal("DIDN'T COME BACK", After(PlayerLine.Gone));

        string After(PlayerLine line)
        {
            lines.OfThird = line;
            match.Tree.Run(.1f);
            var nick = match.Resolve<GameplayMatchCachedStateService>().InfoState.CharactersState[2].Nick.ToUpperInvariant();
            return match.Hud.NotificationsWidget.MessageLabel.Text.Replace(nick, "").Trim();
        }
    }

    [Fact]
    public void Keeping_them_allocates_nothing()
    {
        using var match = new ShownMatch(new() { LagMs = 100 }).Fighting();
        var standings = match.Resolve<GameplayMatchCachedStateService>();
        var before = GC.GetAllocatedBytesForCurrentThread();

        standings.Save();

        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }

    [Fact]
    public void At_the_clocks_end_the_living_rank_by_points_above_a_leaver()
    {
        using var match = new ShownMatch(new() { LagMs = 100 }).Fighting();
        ((LocalSession)match.Runner.Game).Leave(1);
        match.Tree.Run(0.1f);
        Assert.Contains(PlainTexts(match.Hud.NotificationsWidget), text => text.EndsWith("HAS LEFT"));
        Assert.Equal(3, match.Hud.NameWidgetsPool.Live.Count);

        foreach (var (slot, points) in new[] { (3, 900), (0, 500) })
            match.Frame.Get<CharacterCurrencies>(match.Hero(slot)).AddAmount(match.Frame, eGameplayCurrencyType.POINTS, points);
        match.Frame.TryGetSingleton<MatchTimer>(out var clock);
        clock.Value.timer.TimeLeft = FP.Ratio(1, 10);
        match.RunUntil(() => match.Hud.LeaderboardMenu.IsSubscribedToEvents);

        var players = match.Resolve<MatchResultCacheService>().Last!.Standings.CharactersState;
        var rows = match.Hud.LeaderboardMenu.Node.GetAllInChildren<Label>().Where(label => label.IsRunning).Select(label => label.Text);
        string[] expected = [.. new[] { 3, 0, 2, 1 }.Select(slot => players[slot].Nick)];
        Assert.Equal(expected, rows.Where(expected.Contains));
        Assert.Equal(2, match.Resolve<MatchResultCacheService>().Last!.Position);
    }

    [Fact]
    public void The_clocks_end_after_a_win_brings_no_second_result_and_no_later_step_brings_the_header_back()
    {
        using var match = new ShownMatch().Fighting();
        var results = match.Resolve<MatchResultCacheService>();
        foreach (var slot in new[] { 1, 2, 3 }) match.Defeat(slot, by: 0);
        match.RunUntil(() => match.Sounds.Contains("VICTORY"));
        var first = results.Last!;
        match.Sounds.Clear();

        match.Frame.Signals.OnGameOver();
        match.Frame.Events.InitTutorial();
        match.Frame.Events.TutorialStartLastPhase();
        match.RunUntil(() => match.Hud.LeaderboardMenu.IsSubscribedToEvents);
        match.Tree.Run(1);

        Assert.Same(first, results.Last);
        Assert.True(first.HasLocalPlayedWon);
        Assert.Empty(match.Sounds.Intersect(["VICTORY", "fight"]));
        Assert.Equal(eBasicVisualState.HIDDEN, match.Hud.Header.TimerWidget.Node.GetInParents<GameplayHeaderElement>()!.VisualState);
    }

    sealed class Lines : IMatchLines
    {
        public PlayerLine OfThird { get; set; }

        public bool IsReconnecting => false;

        public PlayerLine LineOf(int player) => player == 2 ? OfThird : PlayerLine.Heard;
    }

    static IEnumerable<string> PlainTexts(Component screen) =>
        screen.Node.GetAllInChildren<Label>().Where(label => label.IsRunning && !label.Rich).Select(label => label.Text);
}
