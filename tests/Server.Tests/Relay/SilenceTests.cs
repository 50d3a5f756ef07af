using Gorvash.Economy;
using Gorvash.Lockstep;
using Microsoft.Extensions.Logging.Abstractions;
using static Gorvash.Economy.RelayReport;
using static Gorvash.Economy.RelayRequest;

namespace Gorvash.Server.Tests;

/// Two in a room, and the line of the second goes dead.
public sealed class SilenceTests
{
    readonly Tickets _tickets = new(TimeProvider.System, new Random(1));
    readonly Relay _relay;
    readonly RelayPeer _host, _guest;
    TimeSpan _now;

    public SilenceTests()
    {
        _relay = new Relay([new RoomService(new RoomLedger(), NullLogger.Instance, new Random(1))], _tickets, NullLogger.Instance);
        (_host, _guest) = (Connect("host"), Connect("guest"));
    }

    [Theory]
    [InlineData(null, false, 2, "")]
    [InlineData(null, false, 4, "silent")]
    [InlineData(null, false, 8, "silent, gone")]
    [InlineData(null, true, 55, "silent")]
    [InlineData(null, true, 62, "silent, gone")]
    [InlineData("party", false, 55, "silent")]
    [InlineData("party", false, 62, "silent, gone")]
    public void Strangers_who_search_wait_for_nobody_and_a_match_or_a_party_for_a_minute(string? party, bool isInMatch, int seconds, string seen)
    {
        Meet(party);
        if (isInMatch) Ask(_host, new RaiseEvent(150));

        for (var second = 1; second <= seconds; second++) Pass(silence: second);
        Assert.Equal(seen, string.Join(", ", Seen()));

        Pass(silence: 0);
        if (!seen.EndsWith("gone")) Assert.Equal("back", seen == "" ? "back" : Seen().Last());
    }

    [Theory]
    [InlineData(false, true)]
    [InlineData(true, false)]
    public void A_member_whose_line_has_died_comes_back_into_the_party_uninvited_also_into_its_next_room(bool hasLeft, bool mayReturn)
    {
        Meet("party");
        if (hasLeft) _relay.OnLineEnded(_guest, hasHungUp: true);
        for (var second = 1; second <= 62; second++) Pass(silence: second);
        Ask(_host, new SetRoomOpen(false));
        Ask(_host, new LeaveRoom());
        Ask(_host, new CreateRoom("party", IsVisible: false, IsOpen: true, []));

        var again = Connect("guest");
        Ask(again, new JoinRoom("party"));
        Pass(silence: 0);

        Assert.Equal(mayReturn, ReportsOf(again).Any(report => report is JoinedRoom));
    }

    static List<RelayReport> ReportsOf(RelayPeer peer) => ((FakeLine)peer.Line).Reports;

    void Meet(string? party)
    {
        Ask(_host, new CreateRoom(party, IsVisible: true, IsOpen: true, []) { Guests = ["guest"] });
        var name = ReportsOf(_host).OfType<JoinedRoom>().Single().Room.Name;
        Ask(_guest, new JoinRoom(name));
    }

    void Pass(int silence)
    {
        ((FakeLine)_guest.Line).Silence = TimeSpan.FromSeconds(silence);
        _relay.Update(_now += TimeSpan.FromSeconds(1));
    }

    IEnumerable<string> Seen() => ReportsOf(_host).Select(report => report switch
    {
        PlayerPropertiesChanged { Player.IsSilent: var isSilent } => isSilent ? "silent" : "back",
        PlayerLeft => "gone",
        _ => "",
    }).Where(word => word != "");

    RelayPeer Connect(string name) => _relay.Admit(
        RelayProtocol.Encode(new RelayGreeting(_tickets.Issue(new TicketHolder(name, name)), RelayService.Rooms, "1")), () => new FakeLine())!;

    void Ask(RelayPeer peer, RelayRequest request) =>
        _relay.Receive(peer, RelayProtocol.Encode(request), RelayProtocol.RequestChannel, isReliable: true);
}
