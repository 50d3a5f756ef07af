using System.Net;
using System.Net.Sockets;
using System.Text;
using Gorvash.Economy;
using Gorvash.Load;
using static Gorvash.Economy.RelayReport;
using static Gorvash.Economy.RelayRequest;

namespace Gorvash.Server.Tests;

public sealed class RoomTests : RelayTest
{
    [Fact]
    public async Task A_ticket_is_good_once_and_not_for_long_and_the_newest_connection_wins()
    {
        var player = await NewPlayer();
        var (used, old) = (await BareRelayClient.TicketOf(player), await BareRelayClient.TicketOf(player));
        Clock.Now += TimeSpan.FromDays(1);
        var first = Open(used);
        Until(() => first.Reports.Count > 0);
        var reused = Open(used);
        Until(() => reused.ClosedFor is not null);

        Clock.Pass(TimeSpan.FromSeconds(31));
        BareRelayClient[] refused = [reused, Open(old), Open(old with { Ticket = "made up" })];
        Until(() => refused.All(connection => connection.ClosedFor is not null));
        Assert.All(refused, connection => Assert.Equal(RelayRefusal.BadTicket, connection.ClosedFor));
        Assert.Null(first.ClosedFor);

        await Connect(player);
        Until(() => first.ClosedFor is not null);
        Assert.Equal(RelayRefusal.SignedInElsewhere, first.ClosedFor);
        Assert.DoesNotContain(Log, line => line.Contains(used.Ticket));
    }

    [Theory]
    [InlineData(null, "one", 100)]
    [InlineData("C0 BETWEEN 300 AND 500", "one", 500)]
    [InlineData("C0 BETWEEN -100 AND 99", "one", null)]
    [InlineData("C0 BETWEEN 0 AND 900 OR 1=1", "one", null)]
    [InlineData(null, "another", null)]
    public async Task A_search_finds_the_oldest_room_that_fits(string? filter, string version, int? rating)
    {
        await RoomOf(4, rating: 400);
        var hidden = await RoomOf(1, rating: 300);
        Ask<RoomPropertiesChanged>(hidden[0], new SetRoomVisible(false));
        await RoomOf(1, rating: 100);
        await RoomOf(1, rating: 500);
        var searcher = await Connect(version: version);

        Assert.Equal(version == "one" ? 4 : 0, Ask<JoinedLobby>(searcher, new JoinLobby()).RoomCount);
        if (rating is null) Ask<JoinRandomFailed>(searcher, new JoinRandomRoom(filter));
        else Assert.Equal(rating, Ask<JoinedRoom>(searcher, new JoinRandomRoom(filter)).Room.Properties.Number("C0"));
    }

    [Fact]
    public async Task The_longest_there_becomes_master_before_the_old_one_is_gone_and_an_empty_room_vanishes()
    {
        var room = await RoomOf(3);

        Ask<LeftRoom>(room[0], new LeaveRoom());
        Assert.Equal(1, Next<ConnectedToMaster>(room[0]).RoomCount);
        Assert.Equal(2, Next<MasterSwitched>(room[2]).ActorNumber);
        Assert.Equal(room[0].Player.PlayerId, Next<PlayerLeft>(room[2]).Player.UserId);

        room[1].Relay.Dispose();
        Next<MasterSwitched>(room[2]);
        Next<PlayerLeft>(room[2]);
        Ask<LeftRoom>(room[2], new LeaveRoom());
        Assert.Equal(0, Next<ConnectedToMaster>(room[2]).RoomCount);
    }

    [Fact]
    public async Task Nobody_can_speak_for_another_or_for_the_master_and_a_write_applies_only_as_expected()
    {
        var room = await RoomOf(2);
        var (master, other) = (room[0], room[1]);

        foreach (var code in new byte[] { 110, 111, 150, 151, 180 })
            Assert.Equal(RelayRefusal.NotAllowed, Ask<Refused>(other, new RaiseEvent(code)).Code);
        Assert.Equal(RelayRefusal.NotNow, Ask<Refused>(other, new RaiseEvent(120)).Code);
        Ask<Refused>(other, new SetRoomOpen(false));
        Ask<Refused>(other, new SetRoomVisible(false));
        Ask<Refused>(other, new SetPlayerProperties(new() { ["external_id"] = master.Player.PlayerId }));
        Ask<Refused>(other, new SetPlayerProperties(new() { ["essay"] = new string('a', 1100) }));

        other.Relay.Send(new SetPlayerProperties(new() { ["elo"] = 1 }));
        other.Relay.Send(new SetPlayerProperties(new() { ["elo"] = 2 }, Expected: new() { ["elo"] = 7 }));
        other.Relay.Send(new SetPlayerProperties(new() { ["elo"] = 3 }, Expected: new() { ["elo"] = 1 }));
        other.Relay.Send(new RaiseEvent(1, ReceiverGroup.Others));

        Assert.Equal(1, Next<PlayerPropertiesChanged>(master).Player.Properties.Number("elo"));
        Assert.Equal(3, Next<PlayerPropertiesChanged>(master).Player.Properties.Number("elo"));
        Assert.Equal(new EventRaised(1, Sender: 2, null), Next<EventRaised>(master));
    }

    [Theory]
    [InlineData("", 1, RelayRefusal.Malformed)]
    [InlineData("null", 1, RelayRefusal.Malformed)]
    [InlineData("""{"$type":99}""", 1, RelayRefusal.Malformed)]
    [InlineData("""{"$type":4,"Name":null}""", 1, RelayRefusal.Malformed)]
    [InlineData("""{"$type":6,"Values":{"a":[1]}}""", 1, RelayRefusal.Malformed)]
    [InlineData("""{"$type":1}""", 150, RelayRefusal.TooMuch)]
    public async Task Garbage_and_floods_cost_their_sender_the_connection_and_one_log_line(string request, int times, RelayRefusal reason)
    {
        var room = await RoomOf(2);
        using var stranger = new UdpClient();
        for (var (dice, bytes) = (new Random(1), new byte[40]); dice.Next(200) > 0; dice.NextBytes(bytes))
            stranger.Send(bytes, new IPEndPoint(IPAddress.Loopback, Server.RelayPort));

        for (var i = 0; i < times; i++) room[1].Relay.SendRequest(Encoding.UTF8.GetBytes(request + " "));
        Next<PlayerLeft>(room[0]);
        Until(() => room[1].Relay.ClosedFor is not null);

        Assert.Equal(reason, room[1].Relay.ClosedFor);
        Assert.Single(Log, line => line.Contains("#Relay#"));
    }
}
