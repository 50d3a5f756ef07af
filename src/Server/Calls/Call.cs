namespace Gorvash.Server;

/// What a command has at hand while it runs. All of it belongs to one transaction.
sealed class Call(Parameters parameters, string? id, int now, GameContent content, Database database, RelayDesk relay, Random chance)
{
    public const int SecondsADay = 24 * 60 * 60;

    public Parameters Parameters => parameters;

    /// The same on every try of one call, if the client sent one.
    public string? Id => id;

    /// Unix seconds.
    public int Now => now;

    /// Counts the midnights, UTC.
    public int Today => now / SecondsADay;

    public GameContent Content => content;

    public Repertoire Repertoire { get; init; } = Repertoire.Own;

    public Database Database => database;

    public Random Chance => chance;

    public RelayDesk Relay => relay;

    public PlayerStore Players { get; } = new(database, now, chance);

    /// The player whose records the reply carries, once it is known who calls.
    public Player? Caller { get; set; }

    public Reply Reply { get; } = new();
}

/// All that the backend's commands have to do with the relay and the referee, which run on threads of their own.
sealed class RelayDesk(Tickets tickets, RoomLedger rooms, ChatArchive chat, Referee referee, TimeProvider clock)
{
    /// For what lasts no longer than the server runs: whoever sets the computer's clock ends nobody's match.
    public TimeSpan Now => clock.GetElapsedTime(0);

    public Referee Referee => referee;

    public Tickets Tickets => tickets;

    public RoomLedger Rooms => rooms;

    public ChatArchive Chat => chat;

    /// The UDP port that clients are sent to. The host is the one by which they reached the backend.
    public int Port { get; set; }
}
