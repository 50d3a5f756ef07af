namespace Gorvash.Server;

/// All that the server does, without the sockets, threads and waiting around it. `GameServer` feeds it from the network.
sealed class ServerCore : IDisposable
{
    readonly ServerOptions _options;

    public ServerCore(ServerOptions options, Database database, GameContent content)
    {
        _options = options;
        Database = database;

        var rooms = new RoomLedger();
        Desk = new RelayDesk(new Tickets(options.Clock, options.Chance), rooms, new ChatArchive(rooms, options.Clock));
        Dispatcher = new Dispatcher(options, database, content, Desk);
        Web = new HttpFront(Dispatcher, content);

        // All that shares the relay's port and thread is listed here.
        IRelayService[] services = [new RoomService(rooms, options.Log, options.Chance), new ChatHub(Desk.Chat)];
        Relay = new Relay(services, Desk.Tickets, options.Log);
    }

    public Database Database { get; }

    public RelayDesk Desk { get; }

    public Dispatcher Dispatcher { get; }

    public HttpFront Web { get; }

    /// For one thread, and not the one that runs calls if that can be helped: it must never wait.
    public Relay Relay { get; }

    /// For somebody whom the relay has named in `RoomLedger.Leavers`.
    public async Task Charge(Leaver leaver)
    {
        try
        {
            await Dispatcher.Visit(leaver.PlayerId, (call, player) => Forfeit.Charge(call, player, leaver)).ConfigureAwait(false);
        }
        catch (Exception fault)
        {
            _options.Log.LogError(fault, "#Server# Player {Player} left a match and could not be charged for it", leaver.PlayerId);
        }
    }

    public void Dispose() => Database.Dispose();
}
