using System.Threading.Channels;
using Gorvash.Lockstep;

namespace Gorvash.Server;

/// Somebody who has walked out of a match, in this place. The winner's is 0.
sealed record Leaver(string PlayerId, RoomRecord Room, int Place);

/// What the players of one match stand to lose by leaving it. The relay doesn't know who has fallen, so each says their own place.
sealed class Stakes(RoomRecord room, ChannelWriter<Leaver> leavers)
{
    readonly Dictionary<RelayPeer, int> _places = [];

    /// A line that goes dead may be the server's own. It was the player's if the match has gone on for somebody else.
    readonly Queue<(Leaver Leaver, int ProvenAtTick)> _vanished = new();

    public void Set(RelayPeer peer, int? place)
    {
        if (place is >= 0 and < RelayProtocol.MaxPlayers) _places[peer] = place.Value;
        else _places.Remove(peer);
    }

    public void OnLeft(RelayPeer peer, int tick)
    {
        if (!_places.Remove(peer, out var place)) return;

        var leaver = new Leaver(peer.PlayerId, room, place);
        if (peer.HasHungUp) leavers.TryWrite(leaver);
        else _vanished.Enqueue((leaver, tick + Frame.TicksPerSecond));
    }

    public void OnSomebodyHeard(int tick)
    {
        while (_vanished.TryPeek(out var first) && first.ProvenAtTick <= tick) leavers.TryWrite(_vanished.Dequeue().Leaver);
    }
}
