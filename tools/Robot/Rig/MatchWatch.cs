using Gorvash.Client;
using Gorvash.Lockstep;

namespace Gorvash.Robot;

/// Follows one machine through its online matches, for what there is to measure.
sealed class MatchWatch(Machine machine)
{
    double _searchSeconds;
    Session? _session;
    int _checksums;

    public bool IsOnline { get; private set; }

    /// In a match with other people.
    public bool IsInCompany { get; private set; }

    /// After every step.
    public void Watch(TimeSpan step)
    {
        IsOnline = false;
        IsInCompany = false;
        if (!machine.IsOn) return;

        var runner = machine.Client.Resolve<SimulationRunner>();
        if (runner is { IsSimRunning: true, Game: OnlineSession session }) WatchMatch(session);

        var isSearching = !runner.IsSimRunning
            && (machine.Client.Resolve<MultiplayerMachine>().HasStarted || machine.Client.Resolve<PartyMultiplayerMachine>().HasStarted);
        _searchSeconds = isSearching ? _searchSeconds + step.TotalSeconds : 0;
    }

    void WatchMatch(OnlineSession session)
    {
        IsOnline = true;
        IsInCompany = machine.Client.Resolve<RelayClient>().PlayersInRoom.Count > 1;
        var findings = machine.World.Findings;
        if (session != _session) _checksums = 0;
        for (; _checksums < session.Record.Checksums.Count; _checksums++)
            findings.Remember($"{machine.Name} has checksum {session.Record.Checksums[_checksums]:x}");
        if (session == _session) return;

        _session = session;
        findings.SecondsToFight.Add(_searchSeconds);
        session.Ended += cause => findings.Diverged += cause is MatchEnd.Diverged or MatchEnd.Void or MatchEnd.Failed ? 1 : 0;
    }
}
