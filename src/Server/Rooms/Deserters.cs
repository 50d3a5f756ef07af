using Gorvash.Lockstep;

namespace Gorvash.Server;

/// <summary>Finds players who have left a match by their own choice while others were still in it.</summary>
sealed class Deserters(RoomRecord room, RoomLedger ledger)
{
    /// <summary>
    /// Players whose connection ended without being closed by the client. It counts as leaving if somebody else still plays at
    /// `ProvenAtTick`, one second later.
    /// </summary>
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

    /// <summary>
    /// Returns whether hearing from one player proves that the other's connection failed at the other's end. If a connection has gone
    /// silent, the server's own network may be down. The host's game doesn't need that network, so it proves nothing about other players.
    /// </summary>
    static bool IsWitness(RelayPeer heard, RelayPeer gone) =>
        gone.DroppedFor != RelayRefusal.Silent || !heard.Line.IsLocal || gone.Line.IsLocal;

    void Note(string playerId)
    {
        room.Deserters = room.Deserters.Add(playerId);
        ledger.News.Enqueue((playerId, room));
    }
}
