using Gorvash.Client;
using Gorvash.Lockstep;
using Gorvash.Debug;

namespace Gorvash.Robot;

/// Follows one machine through its online matches: how much real time the relay needs, and what there is to measure.
sealed class MatchWatch(Machine machine)
{
    /// Ticks ahead of the relay, beyond those that the lag explains, from which the relay's thread must be behind.
    const int TooFarAhead = 20;

    /// The part of the game's time after a request to the chat that passes slowly enough for an answer to come.
    const double ChatAnswerSeconds = 0.3;

    /// A search that takes longer than this is near giving up, for want of real time.
    const double LongSearch = 8;

    double _searchSeconds;
    Session? _session;

    /// The relay and the transport run on threads of their own, so the clock must not run away from them.
    public int MillisecondsToYield { get; private set; }

    public bool IsOnline { get; private set; }

    /// In a match with other people.
    public bool IsInCompany { get; private set; }

    /// After every step.
    public void Watch(TimeSpan step)
    {
        MillisecondsToYield = 0;
        IsOnline = false;
        IsInCompany = false;
        if (!machine.IsOn) return;

        var (relay, runner) = (machine.Client.Resolve<RelayClient>(), machine.Client.Resolve<SimulationRunner>());
        var party = machine.Client.Resolve<PartyService>();
        var isSearching = !runner.IsSimRunning && (machine.Client.Resolve<MultiplayerMachine>().HasStarted
            || party.RecreatingRoomModel is not null || machine.Client.Resolve<PartyMultiplayerMachine>().HasStarted);
        var mayHurry = relay.IsInRoom && machine.World.Quality.LossPercent == 0 && _searchSeconds < LongSearch;
        if (runner is { IsSimRunning: true, Game: OnlineSession session }) WatchMatch(session, relay);
        else if (isSearching) MillisecondsToYield = mayHurry ? 3 : 15;
        else if (party is { IsEngaged: true, IsLocalPlayerInParty: false }) MillisecondsToYield = 15;
        else if (machine.Tree.Running<DebugStartPanel>() is [{ IsWaiting: true }]) MillisecondsToYield = 15;
        else if (relay.IsConnected) MillisecondsToYield = 2;

        var chatWaits = machine.Client.Resolve<ChatClient>().SecondsIdle < ChatAnswerSeconds + machine.World.Lag.TotalSeconds;
        if (chatWaits) MillisecondsToYield = Math.Max(MillisecondsToYield, 5);

        _searchSeconds = isSearching ? _searchSeconds + step.TotalSeconds : 0;
    }

    void WatchMatch(OnlineSession session, RelayClient relay)
    {
        var findings = machine.World.Findings;
        if (session != _session)
        {
            _session = session;
            findings.SecondsToFight.Add(_searchSeconds);
            session.Ended += cause => findings.Diverged += cause is MatchEnd.Diverged or MatchEnd.Void or MatchEnd.Failed ? 1 : 0;
        }

        IsOnline = true;
        var lagTicks = machine.World.Lag.TotalSeconds * Frame.TicksPerSecond;
        var isFarAhead = session.Predicted.Number - session.Verified.Number > TooFarAhead + lagTicks;
        IsInCompany = relay.PlayersInRoom.Count > 1;
        MillisecondsToYield = isFarAhead ? 5 : IsInCompany ? 2 : 0;
    }
}
