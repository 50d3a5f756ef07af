using System.Diagnostics;
using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.Game.Tests.Backend;
using Gorvash.GameData;
using Gorvash.Load;
using Gorvash.Lockstep;
using Gorvash.Proxy;
using Gorvash.Sim;

namespace Gorvash.Game.Tests.Online;

[Collection(nameof(Table))]
public sealed class WholeMatchTests
{
    [Fact]
    public void Two_who_press_play_at_once_meet_in_one_room_and_finish_the_same_match_over_a_bad_line_from_changing_addresses()
    {
        using var table = new Table();
        using var proxy = new UdpProxy(table.Server.Running.RelayPort, new LineQuality(LagMs: 20, JitterMs: 10, LossPercent: 5), table);
        table.Server.Running.AnnouncedRelayPort = proxy.Port;
        Table.Player[] players = [table.Join("one"), table.Join("two")];

        foreach (var player in players) player.Machine.StartMultiplayer();
        table.Until(() => players.All(player => player.Tick > 0));
        var sessions = Array.ConvertAll(players, player => (OnlineSession)player.Runner.Game);
        Assert.Equal([0, 1], sessions.Select(session => (int)session.LocalPlayers[0]).Order());
        Assert.All(sessions, session => Assert.Equal((4, 2), (session.Context.PlayerCount, session.Verified.RuntimeConfig.FirstBotIndex)));
        proxy.Move();
        table.Until(() => players.All(player => !player.Machine.HasStarted));

        var shared = sessions.Min(session => session.Record.Checksums.Count);
        Assert.True(shared > 5);
        Assert.Equal(sessions[0].Record.Checksums[..shared], sessions[1].Record.Checksums[..shared]);
        Assert.All(players, player => Assert.NotNull(player.Matches.LastMatchResult));
        Assert.All(players, player => Assert.Empty(player.Client.Log.Errors));
    }

    /// <summary>
    /// This client knows when the connection was made, which a rival might guess, but doesn't show its ticket after the change of address.
    /// </summary>
    [Fact]
    public async Task Nobody_takes_a_line_over_to_another_address_without_its_ticket()
    {
        using var server = new TestServer();
        using var proxy = new UdpProxy(server.Running.RelayPort, new LineQuality());
        using var player = new WireClient(server.Running.BaseUrl);
        await player.SignIn();
        var (_, ticket) = await BareRelayClient.TicketOf(player);
        using var line = new BareRelayClient(proxy.Port, ticket);
        await Until(() => line.Reports.Count > 0);

        proxy.Move();
        await Until(() => line.ClosedFor is not null);

        async Task Until(Func<bool> condition)
        {
            for (var waited = Stopwatch.StartNew(); !condition(); await Task.Delay(5))
            {
                Assert.InRange(waited.Elapsed.TotalSeconds, 0, 20);
                line.Poll(TimeSpan.FromMilliseconds(5));
            }
        }
    }
}

[Collection(nameof(Table))]
public sealed class MatchFlowTests
{
    static readonly string[] StepsBeforeTheMatch =
        ["Connecting", "EnteringLobby", "CreatingRoom", "Waiting", "Locking", "Preparing", "Loading"];

    [Fact]
    public void Cancel_leads_back_to_the_lobby_from_every_step_and_the_next_play_into_a_match_with_bots()
    {
        using var table = new Table();
        var player = table.Join("one");
        foreach (var step in StepsBeforeTheMatch)
        {
            player.Machine.StartMultiplayer();
            table.Until(() => player.State == step || player.State == "Playing");
            Assert.Equal(step, player.State);
            player.Machine.CancelMatchmaking();

            Assert.Equal(("Idle", false, false), (player.State, player.Machine.HasStarted, player.Relay.IsConnected));
            table.Until(() => player.Screen == "MainMenu" && !player.Client.Resolve<IGameplaySceneLoader>().IsGameplaySceneLoaded);
        }

        // This must also work without a picture in between.
        player.Machine.StartMultiplayer();
        player.Machine.CancelMatchmaking();
        player.Machine.StartMultiplayer();
        table.Until(() => player.Screen is null);

        // After this match, the result of an earlier one that comes now would be taken for its own.
        player.Client.User.MissedMatch = new();
        table.Step();

        Assert.Null(player.Client.User.MissedMatch);
        Assert.Equal(4, player.Runner.Game.Verified.Count<PlayerLink>());
        Assert.Null(player.Client.Trouble);
        Assert.Empty(player.Client.Log.Errors);
    }

    [Fact]
    public void Whenever_the_master_or_the_other_is_lost_the_one_who_is_left_gets_a_match()
    {
        using var table = new Table();
        var survivor = table.Join("survivor");
        (string, bool)[] losses = [("Waiting", true), ("Locking", true), ("Preparing", false), ("Loading", true), ("Playing", true)];
        foreach (var (step, isMaster) in losses)
        {
            var lost = table.Join("lost");
            var (first, second) = isMaster ? (lost, survivor) : (survivor, lost);
            first.Machine.StartMultiplayer();
            table.Until(() => first.Relay.IsInRoom);

            // The clock stands still until the second player is in the room. Otherwise, the room might have stopped waiting for players by
            // then.
            var usualStep = table.SlowStep;
            table.SlowStep = 0;
            second.Machine.StartMultiplayer();
            table.Until(() => second.Relay.IsInRoom);
            table.SlowStep = usualStep;
            table.Until(() => lost.State == step);
            table.Kill(lost);

            table.Until(() => survivor.Screen is null || survivor.Client.Trouble is not null);
            Assert.Null(survivor.Client.Trouble);
            Assert.InRange(survivor.Runner.Game.Verified.Count<PlayerLink>(), 3, 4);

            // A match that was given up must not keep the player from the next one.
            survivor.Client.Restart();
            table.Until(() => survivor.Screen == "MainMenu");
        }

        Assert.Empty(survivor.Client.Log.Errors);
    }
}

[Collection(nameof(Table))]
public sealed class BrokenMatchTests
{
    static Table.Player[] Duel(Table table)
    {
        Table.Player[] players = [table.Join("one"), table.Join("two")];
        foreach (var player in players) player.Machine.StartMultiplayer();
        table.Until(() => players.All(player => player.Tick > 400));
        return players;
    }

    [Fact]
    public void Who_outlasts_the_only_rival_wins_and_can_ask_for_the_next_match_while_this_one_is_reported()
    {
        using var table = new Table(hasBots: false);
        var (winner, leaver) = Duel(table) is var players ? (players[0], players[1]) : default;

        table.Kill(leaver);
        table.Until(() => winner.State == "Reporting");
        winner.Machine.StartMultiplayer();
        table.Until(() => winner.State == "Waiting");

        Assert.NotNull(winner.Matches.LastMatchResult);
        Assert.True(winner.Client.Resolve<MultiplayerCachedInfoService>().HasLocalPlayedWon);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_quits_a_running_match_loses_trophies_also_where_its_end_would_have_paid(bool isAsked)
    {
        using var table = new Table(hasBots: false);
        var first = Duel(table);
        table.Kill(first[1]);
        table.Until(() => first[0].State == "Idle");
        table.Kill(first[0]);

        var second = Duel(table);
        var before = second[0].Client.User.Elo.Value;

        var price = (int)table.Document.GameData.SelectTokens("eloRanges.*.leaving_costs").First();
        if (isAsked)
        {
            second[0].Hit(Key.Escape);
            second[0].Hit(Key.Enter);
            second[0].Hit(Key.Escape);
            Assert.Equal($"You lose {price} trophies.", second[0].WayOut.Price.Text);
            Assert.True(second[0].Runner.IsSimRunning);

            second[0].WayOut.LeaveButton.Invoke();
            table.Until(() => second[0] is { State: "Idle", Screen: "MainMenu" });
            Assert.Equal(before - price, second[0].Client.User.Elo.Value);
            Assert.Empty(second[0].Client.Log.Errors);
        }

        table.Kill(second[0]);
        table.Server.Start(table.Document);
        Assert.Equal(before - price, table.Join("one").Client.User.Elo.Value);
    }

    [Theory]
    [InlineData("client", Fault.Drop)]
    [InlineData("client", Fault.LoseReply)]
    [InlineData("client", Fault.Stall)]
    [InlineData("server", Fault.LoseReply)]
    [InlineData("server", Fault.Drop)]
    [InlineData("server", Fault.Drop, true)]
    internal void Whoever_dies_during_the_report_and_at_whichever_step_it_is_paid_once(string victim, Fault fault, bool isImpatient = false)
    {
        using var table = new Table(hasBots: false);
        var (winner, leaver) = Duel(table) is var players ? (players[0], players[1]) : default;
        var link = table.Server.Link;
        link.Spoil("EndMatch", fault, times: 1);

        // This replaces the server during the request that fails. The second try then reaches a new server with the same database file.
        if (victim == "server") link.Before("EndMatch", () => table.Server.Start(table.Document));

        table.Kill(leaver);
        table.Until(() => link.Spoiled > 0);
        if (victim == "server")
        {
            if (!isImpatient) table.Until(() => winner.State == "Idle");
            winner.Client.Resolve<MultiplayerEventsEmitter>().Exit();
            winner.Client.Resolve<IGameplaySceneLoader>().UnloadGameplayScene();
            table.Until(() => winner.State == "Idle");
            var settledAt = table.Seconds + 2;
            table.Until(() => table.Seconds > settledAt);
            Assert.Equal("EloRangeSummaryMenu", winner.Screen);
        }

        table.Kill(winner);

        var prize = (int)table.Document.GameData.SelectTokens("eloRanges.*.elo_2_players[0]").First();
        Assert.Equal(prize, table.Join("one").Client.User.Elo.Value);
        Assert.Equal(victim == "client" ? 1 : 2, link.Count("EndMatch"));
    }

    [Fact]
    public void A_server_that_dies_during_the_report_and_stays_dead_leaves_nobody_waiting()
    {
        using var table = new Table(hasBots: false);
        var players = Duel(table);
        table.Server.Link.Before("EndMatch", () =>
        {
            table.Server.Stop();

            // The clock can run faster from now on, since no answer will come.
            table.SlowStep = .1f;
        });

        table.Kill(players[1]);
        table.Until(() => players[0].State == "Idle");

        Assert.NotNull(players[0].Client.Trouble);
    }

    [Fact]
    public void Who_diverges_is_out_of_the_match_with_a_file_that_plays_it_again_and_the_other_has_won()
    {
        using var table = new Table(hasBots: false);
        var (right, wrong) = Duel(table) is var players ? (players[0], players[1]) : default;

        wrong.Runner.Game.Verified.Global.ConnectedPlayersNumber++;
        table.Until(() => wrong.Client.Trouble is not null && right.Matches.LastMatchResult is not null);

        Assert.Contains("counts as leaving", wrong.Client.Trouble!.Message);
        Assert.Equal((null, "Idle"), (wrong.Matches.LastMatchResult, wrong.State));
        Assert.NotNull(DivergenceFile.Read(Directory.GetFiles(wrong.Client.Profile.Folder, "*.match").Single()).Replay().FirstDifference);
        Assert.True(right.Client.Resolve<MultiplayerCachedInfoService>().HasLocalPlayedWon);
    }

    [Theory]
    [InlineData("Waiting", "The match is off", "The host has stopped the server.")]
    [InlineData("Playing", "The host has gone", "so the match is over for everybody. It costs nobody anything.")]
    public void When_the_server_stops_the_player_is_told_and_can_retry_if_no_match_has_begun(string step, string title, string words)
    {
        using var table = new Table();
        var player = table.Join("one");
        player.Machine.StartMultiplayer();
        table.Until(() => player.State == step && player.CanHurry);

        table.Server.Stop();
        table.Until(() => player.Client.Trouble is not null && player.Screen == "MainMenu");

        Assert.Equal((title, step == "Playing"), (player.Client.Trouble!.Title, player.Client.Trouble.IsOver));
        Assert.EndsWith(words, player.Client.Trouble.Message);
        Assert.False(player.Runner.IsSimRunning);
        Assert.Empty(player.Client.Log.Errors);
    }
}
