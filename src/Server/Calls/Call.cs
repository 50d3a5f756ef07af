namespace Gorvash.Server;

/// What a command has at hand while it runs. All of it belongs to one transaction.
sealed class Call(Parameters parameters, string? id, int now, GameContent content, Database database)
{
    public Parameters Parameters => parameters;

    /// The same on every try of one call, if the client sent one.
    public string? Id => id;

    /// Unix seconds.
    public int Now => now;

    public GameContent Content => content;

    public Database Database => database;

    public PlayerStore Players { get; } = new(database, now);
}
