using System.Net;
using System.Reflection;
using Level = Microsoft.Extensions.Logging.LogLevel;

namespace Gorvash.Server;

public sealed record ServerOptions
{
    public const int DefaultPort = 8470;

    /// <summary>
    /// The path of the database, a single file that holds all players. The file and its folder are created if they are missing.
    /// </summary>
    public required string DatabasePath { get; init; }

    /// <summary>The IP address to listen on. The server listens on loopback as well, unless `Port` is 0.</summary>
    public IPAddress Address { get; init; } = IPAddress.Loopback;

    /// <summary>The port for calls over TCP and for the relay over UDP. With 0, each takes a free one.</summary>
    public int Port { get; init; }

    public string Secret { get; init; } = Protocol.DefaultSecret;

    /// <summary>True if the server should refuse every call.</summary>
    public bool Maintenance { get; init; }

    /// <summary>Assemblies whose commands are served beside the game's own.</summary>
    public Assembly[] Features { get; init; } = [];

    /// <summary>The game data to use and to send to clients. Null for the game data in the content folder.</summary>
    public GameDataDocument? Document { get; init; }

    /// <summary>The folder in content/ that holds the bundles, which clients download when they start.</summary>
    public string Bundles { get; init; } = "bundles";

    /// <summary>The clock that everything in the server uses.</summary>
    public TimeProvider Clock { get; init; } = TimeProvider.System;

    /// <summary>
    /// The random numbers that everything in the server uses, on any thread. Keys and tickets are made from them, so only tools and
    /// tests may use a seed.
    /// </summary>
    public Random Chance { get; init; } = new SecretChance();

    /// <summary>The log of refused calls and faults. It is written to from any thread, and never holds a call's parameters.</summary>
    public ILogger Log { get; init; } = new LineLogger((_, line) => Console.Error.WriteLine(line));
}

/// <summary>Passes each log entry on as text, for a program that embeds the server and has a log of its own.</summary>
public sealed class LineLogger(Action<Level, string> write) : ILogger
{
    public bool IsEnabled(Level level) => level >= Level.Information;

    public IDisposable? BeginScope<TState>(TState state) where TState : notnull => null;

    public void Log<TState>(Level level, EventId id, TState state, Exception? error, Func<TState, Exception?, string> format)
    {
        if (IsEnabled(level)) write(level, error is null ? format(state, null) : $"{format(state, error)}: {error}");
    }
}
