using Gorvash.Client;
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.Robot;

/// <summary>Watches the online matches of one machine, and measures them.</summary>
sealed class MatchWatch(Machine machine)
{
    double _searchSeconds;
    OnlineSession? _session;
    (string Room, int Seed) _match;
    int _checksums;

    public bool IsOnline { get; private set; }

    /// <summary>Whether the machine is in a match with other players, not only bots.</summary>
    public bool IsInCompany { get; private set; }

    /// <summary>Takes the measurements. Must be called after every step.</summary>
    public void Watch(TimeSpan step)
    {
        IsOnline = false;
        IsInCompany = false;
        if (!machine.IsOn) return;

        var runner = machine.Client.Resolve<SimulationRunner>();
        if (runner is { IsSimRunning: true, Game: OnlineSession session }) WatchMatch(session);
        if (!machine.IsFrozen) Count(step, runner.IsSimRunning);
        if (_session is not null) CompareChecksums(_session);

        _searchSeconds = machine.IsSearching ? _searchSeconds + step.TotalSeconds : 0;
    }

    void Count(TimeSpan step, bool isInMatch)
    {
        var findings = machine.World.Findings;
        findings.SecondsPlayed += step.TotalSeconds;
        if (isInMatch) findings.SecondsInMatches += step.TotalSeconds;
        if (IsInCompany) findings.SecondsInCompany += step.TotalSeconds;
    }

    void CompareChecksums(OnlineSession session)
    {
        var common = machine.World.ChecksumsOf(_match);
        for (; _checksums < session.Record.Checksums.Count; _checksums++)
        {
            var own = session.Record.Checksums[_checksums];
            machine.World.Findings.Remember($"{machine.Name} has checksum {own:x}");
            if (_checksums == common.Count) common.Add(own);
            else if (common[_checksums] != own)
                machine.World.Findings.Note(Fault.Error,
                    $"{machine.Name} plays another match than the others from checksum {_checksums} on");
        }
    }

    void WatchMatch(OnlineSession session)
    {
        var relay = machine.Client.Resolve<RelayClientWrapper>();
        IsOnline = true;
        IsInCompany = relay.PlayersInRoom.Count > 1;
        if (session == _session) return;

        var findings = machine.World.Findings;
        _session = session;
        _match = (relay.Room?.Name ?? "", session.Verified.RuntimeConfig.Seed);
        _checksums = 0;
        findings.SecondsToFight.Add(_searchSeconds);
        session.Ended += cause =>
        {
            if (cause is not (MatchEnd.Diverged or MatchEnd.Void or MatchEnd.Failed)) return;

            findings.Diverged++;
            findings.Note(Fault.Error, $"{machine.Name}'s match has broken off: {cause}");
        };
    }
}
