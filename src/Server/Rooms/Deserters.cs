using Gorvash.Lockstep;

namespace Gorvash.Server;

/// Finds out who has left one match of their own accord, and others in it.
sealed class Deserters(RoomRecord room, RoomLedger ledger)
{
    /// A line that goes dead may be the server's own. It was the player's if the match has gone on for somebody else.
    readonly Queue<(string PlayerId, int ProvenAtTick)> _vanished = new();

    public void OnLeft(RelayPeer peer, int tick)
    {
        if (!room.HasOthersThan(peer.PlayerId)) return;

        if (peer.HasHungUp) Note(peer.PlayerId);
        else _vanished.Enqueue((peer.PlayerId, tick + Frame.TicksPerSecond));
    }

    public void OnSomebodyHeard(int tick)
    {
        while (_vanished.TryPeek(out var first) && first.ProvenAtTick <= tick) Note(_vanished.Dequeue().PlayerId);
    }

    void Note(string playerId)
    {
        room.Deserters = room.Deserters.Add(playerId);
        ledger.News.Enqueue((playerId, room));
    }
}
