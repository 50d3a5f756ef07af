namespace Gorvash.Lockstep;

/// Our latest checksums, and those of peers that are ahead of us.
sealed class ChecksumLog
{
    const int OwnKept = 16, PeersKept = OwnKept * FrameContext.MaxPlayers;

    readonly List<(int Tick, ulong Checksum)> _own = new(OwnKept);
    readonly List<(int Tick, PlayerRef Peer, ulong Checksum)> _peers = [];

    public void AddOwn(int tick, ulong checksum)
    {
        if (_own.Count == OwnKept) _own.RemoveAt(0);
        _own.Add((tick, checksum));
    }

    public void ForgetOwn() => _own.Clear();

    public void AddPeer(int tick, PlayerRef peer, ulong checksum)
    {
        if (_peers.Count == PeersKept) _peers.RemoveAt(0);
        _peers.Add((tick, peer, checksum));
    }

    /// Compares and drops the peers' checksums of the ticks we have reached, up to the first that differs.
    public bool TryTakeMismatch(out int tick, out PlayerRef peer)
    {
        for (int i = 0; i < _peers.Count && _own.Count > 0; i++)
        {
            (tick, peer, ulong theirs) = _peers[i];
            if (tick > _own[^1].Tick) continue;

            _peers.RemoveAt(i--);
            foreach (var ours in _own)
            {
                if (ours.Tick == tick && ours.Checksum != theirs) return true;
            }
        }

        (tick, peer) = (0, PlayerRef.None);
        return false;
    }
}
