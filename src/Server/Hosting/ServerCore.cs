using Microsoft.Data.Sqlite;

namespace Gorvash.Server;

/// <summary>All that the server does, without the sockets, threads and waiting around it. `GameServer` feeds it from the network.</summary>
sealed class ServerCore : IDisposable
{
    static readonly TimeSpan PauseAfterFault = TimeSpan.FromSeconds(5);

    readonly ServerOptions _options;
    TimeSpan _nextTry;

    public ServerCore(ServerOptions options, Database database, GameContent content)
    {
        _options = options;
        Database = database;

        var rooms = new RoomLedger();
        Referee = new Referee(rooms, content.Model, options.Clock, options.Log);
        var tickets = new Tickets(options.Clock, options.Chance);
        Desk = new RelayDesk(tickets, rooms, new ChatArchive(rooms, options.Clock), Referee, options.Clock);
        Dispatcher = new Dispatcher(options, database, content, Desk);
        Web = new HttpFront(Dispatcher, content);

        // All that shares the relay's port and thread is listed here.
        IRelayService[] services = [new RoomService(rooms, options.Log, options.Chance), new ChatHub(Desk.Chat)];
        Relay = new Relay(services, Desk.Tickets, options.Log);
    }

    public Database Database { get; }

    public RelayDesk Desk { get; }

    public Referee Referee { get; }

    public Dispatcher Dispatcher { get; }

    public HttpFront Web { get; }

    /// <summary>The relay. Use it from one thread only, and preferably not from one that runs calls: it must never wait.</summary>
    public Relay Relay { get; }

    /// <summary>
    /// Lets the referee follow the matches, and saves their results to the players' records. May only be called from one thread, which may
    /// wait for the database. `isLast` closes all matches, since the server stops.
    /// </summary>
    public void Judge(bool isLast = false)
    {
        if (isLast) Referee.Finish();
        else Referee.Update();

        // After a fault of the database, it is enough to try again every few seconds.
        var now = _options.Clock.GetElapsedTime(0);
        if (now < _nextTry && !isLast) return;

        while (Desk.Rooms.News.TryPeek(out var news))
        {
            if (!Settle(news.PlayerId, news.Room))
            {
                _nextTry = now + PauseAfterFault;
                return;
            }

            Desk.Rooms.News.TryDequeue(out _);
        }
    }

    /// <summary>False if it has to be tried again.</summary>
    bool Settle(string playerId, RoomRecord room)
    {
        try
        {
            Dispatcher.Visit(playerId, (call, player) => Settlement.Note(call, player, room)).GetAwaiter().GetResult();
            return true;
        }
        catch (Exception fault)
        {
            _options.Log.LogError(fault, "#Server# The end of player {Player}'s match could not be written down", playerId);
            return fault is not (SqliteException or IOException);
        }
    }

    public void Dispose() => Database.Dispose();
}
