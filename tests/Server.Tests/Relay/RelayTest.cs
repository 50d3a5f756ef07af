using System.Diagnostics;
using Gorvash.Economy;
using Gorvash.Load;

namespace Gorvash.Server.Tests;

/// <summary>Players with bare connections to the test's relay.</summary>
public abstract class RelayTest : ServerTest, IDisposable
{
    readonly List<BareRelayClient> _connections = [];

    protected string LastRoomName { get; private set; } = "";

    public void Dispose()
    {
        foreach (var connection in _connections) connection.Dispose();
        GC.SuppressFinalize(this);
    }

    protected BareRelayClient Open((int Port, string Ticket) ticket, string version = "one", RelayService service = RelayService.Rooms)
    {
        _connections.Add(new BareRelayClient(ticket.Port, ticket.Ticket, version, service));
        return _connections[^1];
    }

    protected async Task<Guest> Connect(WireClient? player = null, string version = "one")
    {
        player ??= await NewPlayer();
        var guest = new Guest(player, Open(await BareRelayClient.TicketOf(player), version));
        Next<RelayReport.ConnectedToMaster>(guest);
        return guest;
    }

    /// <summary>Makes a public room with this many players. The first player is its master. All reports about it have been read.</summary>
    protected async Task<Guest[]> RoomOf(int players, int rating = 0)
    {
        var guests = new List<Guest> { await Connect() };
        guests[0].Relay.Send(new RelayRequest.CreateRoom(null, IsVisible: true, IsOpen: true, new() { ["C0"] = rating }));
        Next<RelayReport.CreatedRoom>(guests[0]);
        LastRoomName = Next<RelayReport.JoinedRoom>(guests[0]).Room.Name;
        while (guests.Count < players)
        {
            var guest = await Connect();
            Ask<RelayReport.JoinedRoom>(guest, new RelayRequest.JoinRoom(LastRoomName));
            foreach (var earlier in guests) Next<RelayReport.PlayerEntered>(earlier);
            guests.Add(guest);
        }

        return [.. guests];
    }

    protected T Ask<T>(Guest guest, RelayRequest request)
    {
        guest.Relay.Send(request);
        return Next<T>(guest);
    }

    /// <summary>The very next report has to be of this kind.</summary>
    protected T Next<T>(Guest guest)
    {
        Until(() => guest.Relay.Reports.Count > 0);
        return Assert.IsType<T>(guest.Relay.Reports.Dequeue());
    }

    protected void Until(Func<bool> condition)
    {
        for (var waited = Stopwatch.StartNew(); !condition(); Thread.Sleep(1))
        {
            Assert.True(waited.Elapsed.TotalSeconds < 20, $"Nothing comes. The server's log:\n{string.Join('\n', Log)}");
            foreach (var connection in _connections) connection.Poll(TimeSpan.FromMilliseconds(1));
        }
    }

    protected sealed record Guest(WireClient Player, BareRelayClient Relay);
}
