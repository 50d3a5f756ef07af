namespace Gorvash.Server;

/// <summary>What a command has at hand while it runs. All of it belongs to one transaction.</summary>
sealed class Call(Parameters parameters, string? id, int now, GameContent content, Database database, RelayDesk relay, Random chance)
{
    public const int SecondsADay = 24 * 60 * 60;

    public Parameters Parameters => parameters;

    /// <summary>The call's id, which is the same on every retry. Null if the client sent none.</summary>
    public string? Id => id;

    /// <summary>Unix seconds.</summary>
    public int Now => now;

    /// <summary>The number of days since 1 January 1970, UTC.</summary>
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

/// <summary>What the backend's commands share with the relay and the referee, which run on threads of their own.</summary>
sealed class RelayDesk(Tickets tickets, RoomLedger rooms, ChatArchive chat, Referee referee, TimeProvider clock)
{
    /// <summary>The time for deadlines that end with the server's process. Setting the computer's clock doesn't change it.</summary>
    public TimeSpan Now => clock.GetElapsedTime(0);

    public Referee Referee => referee;

    public Tickets Tickets => tickets;

    public RoomLedger Rooms => rooms;

    public ChatArchive Chat => chat;

    /// <summary>The UDP port that clients are told to use for the relay. Its host is the one by which they reached the backend.</summary>
    public int Port { get; set; }
}
