using System.Threading.Channels;
using Gorvash.Lockstep;

namespace Gorvash.Server;

/// Somebody who has walked out of a match, in this place. The winner's is 0.
sealed record Leaver(string PlayerId, RoomRecord Room, int Place);

/// Charges those who leave one match. The relay doesn't know who has fallen, so each says their own place.
sealed class Stakes(RoomRecord room, ChannelWriter<Leaver> leavers)
{
    /// A line that goes dead may be the server's own. It was the player's if the match has gone on for somebody else.
    readonly Queue<(Leaver Leaver, int ProvenAtTick)> _vanished = new();

    public void Set(RelayPeer peer, int? place) =>
        room.SetStake(peer.PlayerId, place is >= 0 and < RelayProtocol.MaxPlayers ? place : null);

    public void OnLeft(RelayPeer peer, int tick)
    {
        if (room.StakeOf(peer.PlayerId) is not { } place) return;

        room.SetStake(peer.PlayerId, null);
        var leaver = new Leaver(peer.PlayerId, room, place);
        if (peer.HasHungUp) leavers.TryWrite(leaver);
        else _vanished.Enqueue((leaver, tick + Frame.TicksPerSecond));
    }

    public void OnSomebodyHeard(int tick)
    {
        while (_vanished.TryPeek(out var first) && first.ProvenAtTick <= tick) leavers.TryWrite(_vanished.Dequeue().Leaver);
    }
}
