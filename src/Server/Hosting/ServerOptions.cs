using System.Net;
using System.Reflection;
using Level = Microsoft.Extensions.Logging.LogLevel;

namespace Gorvash.Server;

public sealed record ServerOptions
{
    public const int DefaultPort = 8470;

    /// <summary>The one file that holds every player. It and its folder are made when missing.</summary>
    public required string DatabasePath { get; init; }

    /// <summary>The IP address to listen on. The server listens on loopback as well, unless `Port` is 0.</summary>
    public IPAddress Address { get; init; } = IPAddress.Loopback;

    /// <summary>For calls over TCP and for the relay over UDP. 0 takes a free one.</summary>
    public int Port { get; init; }

    public string Secret { get; init; } = Protocol.DefaultSecret;

    /// <summary>Turns every call away.</summary>
    public bool Maintenance { get; init; }

    /// <summary>Assemblies whose commands are served beside the game's own.</summary>
    public Assembly[] Features { get; init; } = [];

    /// <summary>The game data to serve and to play by, when it is not that of the content folder.</summary>
    public GameDataDocument? Document { get; init; }

    /// <summary>The folder in content/ that holds the bundles, which clients download when they start.</summary>
    public string Bundles { get; init; } = "bundles";

    /// <summary>Where everything in the server takes its time from.</summary>
    public TimeProvider Clock { get; init; } = TimeProvider.System;

    /// <summary>
    /// Where everything in the server takes its random numbers from, on any thread. They make keys and tickets, so only tools and tests use
    /// a seed.
    /// </summary>
    public Random Chance { get; init; } = new SecretChance();

    /// <summary>The log of refused calls and faults. It is written to from any thread, and never holds a call's parameters.</summary>
    public ILogger Log { get; init; } = new LineLogger((_, line) => Console.Error.WriteLine(line));
}

/// <summary>Hands every entry over as text, for a program that embeds the server and has a log of its own.</summary>
public sealed class LineLogger(Action<Level, string> write) : ILogger
{
    public bool IsEnabled(Level level) => level >= Level.Information;

    public IDisposable? BeginScope<TState>(TState state) where TState : notnull => null;

    public void Log<TState>(Level level, EventId id, TState state, Exception? error, Func<TState, Exception?, string> format)
    {
        if (IsEnabled(level)) write(level, error is null ? format(state, null) : $"{format(state, error)}: {error}");
    }
}
