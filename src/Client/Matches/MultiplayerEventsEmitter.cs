/*
 * Turns the steps of a match into messages on the bus and reports to analytics.
 * `OnMatchmakingStarted` notes the time, and `SimWrapper.Started` later ends the wait, reports its
 * length and re-arms the room report. The first `OnStartGameplay` after that lets the master
 * report the people in the match. `Exit` closes with the play count and, after a win, the relics.
 */
using Gorvash.Client.Kernel;
using Gorvash.Sim;

namespace Gorvash.Client;

/// <summary>Tells the screens and analytics how a match is going.</summary>
public sealed class MultiplayerEventsEmitter : IMatchMachine
{
    readonly IMessageBus _bus;
    readonly MultiplayerAnalyticsService _analytics;
    readonly MultiplayerCachedInfoService _lastMatch;
    readonly SimulationRunner _runner;
    readonly RelayClientWrapper _relay;
    readonly ITimeProvider _time;
    /// <summary>
    /// Null while no search is being timed, so that a match without one reports no wait.
    /// </summary>
    int? _matchmakingStartTime;
    bool _hasReportedRoom;

    public MultiplayerEventsEmitter(
        IMessageBus bus,
        MultiplayerAnalyticsService analytics,
        MultiplayerCachedInfoService lastMatch,
        SimWrapper sim,
        SimulationRunner runner,
        RelayClientWrapper relay,
        ITimeProvider time)
    {
        _bus = bus;
        _analytics = analytics;
        _lastMatch = lastMatch;
        _runner = runner;
        _relay = relay;
        _time = time;
        sim.Started += OnGameStarted;
    }

    public void OnMatchmakingStarted()
    {
        _matchmakingStartTime = _time.Time;
        _bus.Notify(new MatchmakingStartedEvent());
    }

    /// <summary>
    /// The start time is kept, so the reported wait counts from the first search: begun at 100,
    /// anew at 120 and started at 150 gives 50.
    /// </summary>
    public void OnSearchBegunAnew() => _bus.Notify(new SearchBegunAnewEvent());

    public void OnGameStartLocked() => _bus.Notify(new GameStartLockedEvent());

    public void OnCancelMatchmaking()
    {
        // Otherwise a later match without a search would report the time since this one.
        _matchmakingStartTime = null;
        _bus.Notify(new MatchmakingCancelledEvent());
    }

    public void OnMatchAborted()
    {
        _matchmakingStartTime = null;
        _bus.Notify(new MatchAbortedEvent());
    }

    public void OnStartGameplay()
    {
        // This is called in every phase, but a room is reported only once, even if another player becomes its master.
        if (_hasReportedRoom) return;
        _hasReportedRoom = true;
        if (!_relay.IsMasterClient) return;

        var frame = _runner.Game.Verified;
        List<CharacterData> heroes = [];
        foreach (var hero in frame.With<Character>())
        {
            var isBot = frame.TryGet<BotBehaviour>(hero, out var bot) && bot.Value.IsActive;
            // Active bots and heroes whose data isn't found are left out, so the reported count
            // can be lower than the number of heroes.
            if (!isBot && frame.FindDynamic<CharacterData>(frame.Get<Character>(hero).DataId) is { } data) heroes.Add(data);
        }

        _analytics.SendStartGameplayAnalitycs([.. heroes.Select(hero => hero.Level)], [.. heroes.Select(hero => hero.Elo)]);
    }

    public void OnMatchEndResultsReady() => _bus.Notify(new OnMatchResultsReceived());

    public void Exit()
    {
        Log.Info("On game finish multiplayer");
        _bus.Notify(new GameFinishedEvent());
        _analytics.SendFinishGameAnalytics();
        if (_lastMatch.HasLocalPlayedWon) _analytics.SendLocalPlayerWinningAnalytics(_lastMatch.GetRelicsBought());
    }

    /// <summary>Announces the start of a match, and reports how long the search took. Party and local matches have no search.</summary>
    void OnGameStarted()
    {
        if (_matchmakingStartTime is { } since) _analytics.SendFinishMatchmakingAnalytics(_time.Time - since);
        _matchmakingStartTime = null;
        // Lets the first phase of the new match report its room.
        _hasReportedRoom = false;
        _bus.Notify(new OnGameMatchStarted());
    }
}
