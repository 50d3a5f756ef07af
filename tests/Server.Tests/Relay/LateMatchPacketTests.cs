using Gorvash.Economy;
using Gorvash.Lockstep;
using Microsoft.Extensions.Logging.Abstractions;
using static Gorvash.Economy.RelayRequest;

namespace Gorvash.Server.Tests;

/// The match channel is ordered in itself, but not against the channel on which rooms are left and made.
public sealed class LateMatchPacketTests
{
    readonly Tickets _tickets = new(TimeProvider.System, new Random(1));
    readonly Relay _relay;

    public LateMatchPacketTests()
    {
        RoomService rooms = new(new RoomLedger(), new Attendance(), NullLogger.Instance, new Random(1));
        _relay = new Relay([rooms], _tickets, NullLogger.Instance);
    }

    [Fact]
    public void What_still_comes_from_the_match_in_the_last_room_does_not_begin_one_in_the_next()
    {
        byte[] checksum = [5, 0, 1, 2, 3, 4, 5, 6, 7, 8];
        var host = Connect("host");
        Ask(host, new CreateRoom(null, IsVisible: true, IsOpen: true, []));
        Ask(host, new LeaveRoom());
        Ask(host, new CreateRoom(null, IsVisible: true, IsOpen: true, []));

        _relay.Receive(host, checksum, RelayProtocol.MatchChannel, isReliable: true);
        Assert.True(CanBeFound("first"));

        _relay.Receive(host, RelayProtocol.LeftRoomMark, RelayProtocol.MatchChannel, isReliable: true);
        new RelayLink(0, 1, (packet, isReliable) => _relay.Receive(host, packet, RelayProtocol.MatchChannel, isReliable)).Greet(4, hash: 0);
        Assert.False(CanBeFound("second"));
    }

    bool CanBeFound(string seeker)
    {
        var peer = Connect(seeker);
        Ask(peer, new JoinRandomRoom(null));
        var isIn = ((Line)peer.Line).Reports.Any(report => report is RelayReport.JoinedRoom);
        _relay.OnLineEnded(peer, hasHungUp: true);
        return isIn;
    }

    RelayPeer Connect(string name)
    {
        var ticket = _tickets.Issue(new TicketHolder(name, name));
        return _relay.Admit(RelayProtocol.Encode(new RelayGreeting(ticket, RelayService.Rooms, "1")), () => new Line())!;
    }

    void Ask(RelayPeer peer, RelayRequest request) =>
        _relay.Receive(peer, RelayProtocol.Encode(request), RelayProtocol.RequestChannel, isReliable: true);

    sealed class Line : IPeerLine
    {
        public List<RelayReport> Reports { get; } = [];

        public void Send(ReadOnlySpan<byte> bytes, byte channel, bool isReliable)
        {
            if (channel == RelayProtocol.RequestChannel) Reports.Add(RelayProtocol.Decode<RelayReport>(bytes)!);
        }

        public int WaitingOn(byte channel) => 0;

        public void Close(RelayRefusal reason) { }
    }
}
