using Gorvash.Lockstep;

namespace Gorvash.Server;

/// <summary>Finds out who has left one match of their own accord, and others in it.</summary>
sealed class Deserters(RoomRecord room, RoomLedger ledger)
{
    /// <summary>Who is gone without a goodbye. It is held against them if the match has gone on for somebody else.</summary>
    readonly List<(RelayPeer Peer, int ProvenAtTick)> _vanished = [];

    public void OnLeft(RelayPeer peer, int tick)
    {
        if (!room.HasOthersThan(peer.PlayerId)) return;

        if (peer.HasHungUp) Note(peer.PlayerId);
        else _vanished.Add((peer, tick + Frame.TicksPerSecond));
    }

    public void OnHeard(RelayPeer witness, int tick)
    {
        for (var i = _vanished.Count - 1; i >= 0; i--)
        {
            var (peer, provenAtTick) = _vanished[i];
            if (tick < provenAtTick || !IsWitness(witness, peer)) continue;

            _vanished.RemoveAt(i);
            Note(peer.PlayerId);
        }
    }

    /// <summary>A line that has gone dead may be the server's own, which the host's game doesn't need.</summary>
    static bool IsWitness(RelayPeer heard, RelayPeer gone) => gone.DroppedFor != RelayRefusal.Silent || !heard.Line.IsLocal || gone.Line.IsLocal;

    void Note(string playerId)
    {
        room.Deserters = room.Deserters.Add(playerId);
        ledger.News.Enqueue((playerId, room));
    }
}
