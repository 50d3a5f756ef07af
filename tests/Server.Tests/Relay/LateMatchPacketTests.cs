using Gorvash.Economy;
using Gorvash.Lockstep;
using static Gorvash.Economy.RelayRequest;

namespace Gorvash.Server.Tests;

/// <summary>The match channel is ordered in itself, but not against the channel on which rooms are left and made.</summary>
public sealed class LateMatchPacketTests
{
    readonly BareRelay _relay = new();

    [Fact]
    public void What_still_comes_from_the_match_in_the_last_room_does_not_begin_one_in_the_next()
    {
        byte[] checksum = [5, 0, 1, 2, 3, 4, 5, 6, 7, 8];
        var host = _relay.Connect("host");
        _relay.Ask(host, new CreateRoom(null, IsVisible: true, IsOpen: true, []));
        _relay.Ask(host, new LeaveRoom());
        _relay.Ask(host, new CreateRoom(null, IsVisible: true, IsOpen: true, []));

        _relay.SendMatchPacket(host, checksum, isReliable: true);
        Assert.True(CanBeFound("first"));

        _relay.SendMatchPacket(host, RelayProtocol.LeftRoomMark, isReliable: true);
        new RelayLink(0, 1, (packet, isReliable) => _relay.SendMatchPacket(host, packet, isReliable)).Greet(4, hash: 0);
        Assert.False(CanBeFound("second"));
    }

    bool CanBeFound(string seeker)
    {
        var peer = _relay.Connect(seeker);
        _relay.Ask(peer, new JoinRandomRoom(null));
        var isIn = peer.Reports.Any(report => report is RelayReport.JoinedRoom);
        _relay.HangUp(peer);
        return isIn;
    }
}
