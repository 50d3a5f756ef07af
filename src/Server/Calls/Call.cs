namespace Gorvash.Server;

/// <summary>What a command has at hand while it runs. All of it belongs to one transaction.</summary>
sealed class Call(Parameters parameters, string? id, int now, GameContent content, Database database, RelayDesk relay, Random chance)
{
    public const int SecondsADay = 24 * 60 * 60;

    public Parameters Parameters => parameters;

    /// <summary>The same on every try of one call, if the client sent one.</summary>
    public string? Id => id;

    /// <summary>Unix seconds.</summary>
    public int Now => now;

    /// <summary>Counts the midnights, UTC.</summary>
    public int Today => now / SecondsADay;

    public GameContent Content => content;

    public Repertoire Repertoire { get; init; } = Repertoire.Own;

    public Database Database => database;

    public Random Chance => chance;

    public RelayDesk Relay => relay;

    public PlayerStore Players { get; } = new(database, now, chance);

    /// <summary>The player whose records the reply carries, once it is known who calls.</summary>
    public Player? Caller { get; set; }

    public Reply Reply { get; } = new();
}

/// <summary>All that the backend's commands have to do with the relay and the referee, which run on threads of their own.</summary>
sealed class RelayDesk(Tickets tickets, RoomLedger rooms, ChatArchive chat, Referee referee, TimeProvider clock)
{
    /// <summary>For what lasts no longer than the server runs: whoever sets the computer's clock ends nobody's match.</summary>
    public TimeSpan Now => clock.GetElapsedTime(0);

    public Referee Referee => referee;

    public Tickets Tickets => tickets;

    public RoomLedger Rooms => rooms;

    public ChatArchive Chat => chat;

    /// <summary>The UDP port that clients are sent to. The host is the one by which they reached the backend.</summary>
    public int Port { get; set; }
}
