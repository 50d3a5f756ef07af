namespace Gorvash.Lockstep;

/// Our latest checksums, and those of peers that are ahead of us.
sealed class ChecksumLog
{
    const int OwnKept = 16, PeersKept = OwnKept * FrameContext.MaxPlayers;

    readonly List<(int Tick, ulong Checksum)> own = new(OwnKept);
    readonly List<(int Tick, PlayerRef Peer, ulong Checksum)> peers = [];

    public void AddOwn(int tick, ulong checksum)
    {
        if (own.Count == OwnKept) own.RemoveAt(0);
        own.Add((tick, checksum));
    }

    public void ForgetOwn() => own.Clear();

    public void AddPeer(int tick, PlayerRef peer, ulong checksum)
    {
        if (peers.Count == PeersKept) peers.RemoveAt(0);
        peers.Add((tick, peer, checksum));
    }

    /// Compares and drops the peers' checksums of the ticks we have reached, up to the first that differs.
    public bool TryTakeMismatch(out int tick, out PlayerRef peer)
    {
        for (int i = 0; i < peers.Count && own.Count > 0; i++)
        {
            (tick, peer, ulong theirs) = peers[i];
            if (tick > own[^1].Tick) continue;

            peers.RemoveAt(i--);
            foreach (var ours in own)
            {
                if (ours.Tick == tick && ours.Checksum != theirs) return true;
            }
        }

        (tick, peer) = (0, PlayerRef.None);
        return false;
    }
}
