using Gorvash.Economy;
using Microsoft.Extensions.Logging.Abstractions;

namespace Gorvash.Server.Tests;

/// The relay without a server, a network or a clock. The test says what time it is.
sealed class BareRelay
{
    readonly Tickets _tickets = new(TimeProvider.System, new Random(1));
    readonly Relay _relay;
    TimeSpan _now;

    public BareRelay()
    {
        var (ledger, attendance) = (new RoomLedger(), new Attendance());
        IRelayService[] services =
        [
            new RoomService(ledger, attendance, NullLogger.Instance, new Random(1)),
            new ChatHub(new ChatArchive(ledger, TimeProvider.System), attendance),
        ];
        _relay = new Relay(services, _tickets, NullLogger.Instance);
    }

    public RelayPeer Connect(string name, RelayService service = RelayService.Rooms, params string[] friends)
    {
        var ticket = _tickets.Issue(new TicketHolder(name, name) { Friends = friends.ToHashSet() });
        return _relay.Admit(RelayProtocol.Encode(new RelayGreeting(ticket, service, "1")), () => new Line())!;
    }

    public void Ask(RelayPeer peer, RelayRequest request) =>
        _relay.Receive(peer, RelayProtocol.Encode(request), RelayProtocol.RequestChannel, isReliable: true);

    public void HangUp(RelayPeer peer) => _relay.OnLineEnded(peer, hasHungUp: true);

    /// While all of these show that their games run.
    public void Pass(double seconds, params RelayPeer[] awake)
    {
        for (var end = _now + TimeSpan.FromSeconds(seconds); _now < end;)
        {
            foreach (var peer in awake)
                _relay.Receive(peer, RelayProtocol.StillHereMark, RelayProtocol.MatchChannel, isReliable: false);
            _now += TimeSpan.FromMilliseconds(50);
            _relay.Update(_now);
        }
    }

    public static List<RelayReport> ReportsTo(RelayPeer peer) => ((Line)peer.Line).Reports;

    sealed class Line : IPeerLine
    {
        public List<RelayReport> Reports { get; } = [];

        public TimeSpan Silence => TimeSpan.Zero;

        public void Send(ReadOnlySpan<byte> bytes, byte channel, bool isReliable)
        {
            if (channel == RelayProtocol.RequestChannel) Reports.Add(RelayProtocol.Decode<RelayReport>(bytes)!);
        }

        public int WaitingOn(byte channel) => 0;

        public void Close(RelayRefusal reason) { }
    }
}
