using Gorvash.Economy;
using Gorvash.GameData;
using Microsoft.Extensions.Logging.Abstractions;

namespace Gorvash.Server.Tests;

/// <summary>The relay without a server, a network or a clock: the test says what arrives, and how time passes.</summary>
sealed class BareRelay
{
    readonly Tickets _tickets = new(TimeProvider.System, new Random(1));
    readonly Relay _relay;
    TimeSpan _now;

    public BareRelay()
    {
        IRelayService[] services =
        [
            new RoomService(Ledger, NullLogger.Instance, new Random(1)),
            new ChatHub(new ChatArchive(Ledger, TimeProvider.System)),
        ];
        _relay = new Relay(services, _tickets, NullLogger.Instance);
    }

    public RoomLedger Ledger { get; } = new();

    public RelayPeer Connect(string name, RelayService service = RelayService.Rooms)
    {
        var ticket = _tickets.Issue(new TicketHolder(name, name));
        return _relay.Admit(RelayProtocol.Encode(new RelayGreeting(ticket, service, "1")), () => new FakeLine())!;
    }

    public void HangUp(RelayPeer peer) => _relay.OnLineEnded(peer, hasHungUp: true);

    public void Ask(RelayPeer peer, RelayRequest request) =>
        _relay.Receive(peer, RelayProtocol.Encode(request), RelayProtocol.RequestChannel, isReliable: true);

    public void SendMatchPacket(RelayPeer peer, ReadOnlySpan<byte> packet, bool isReliable) =>
        _relay.Receive(peer, packet, RelayProtocol.MatchChannel, isReliable);

    /// <summary>Without a referee.</summary>
    public void BeginMatch(RelayPeer master)
    {
        var room = Ledger.LastRoomOf(master.PlayerId)!;
        room.Prepare();
        foreach (var code in (byte[])[120, 150]) Ask(master, new RelayRequest.RaiseEvent(code));
        room.Match!.Record.Close();
    }

    /// <summary>Moves the time forward with a single update.</summary>
    public void Pass(TimeSpan time) => _relay.Update(_now += time);
}

static class FakeLines
{
    extension(RelayPeer peer)
    {
        public List<RelayReport> Reports => ((FakeLine)peer.Line).Reports;
    }
}

static class PreparedRooms
{
    /// <summary>As if all who are there had prepared a match on the backend, and the master had started it.</summary>
    public static void Prepare(this RoomRecord room)
    {
        foreach (var member in room.Members)
            room.Entrants[member] = new Entrant(new HeroLoadout("", Level: 0), HasSeasonPass: false, new());
        room.HasStarted = true;
    }
}
