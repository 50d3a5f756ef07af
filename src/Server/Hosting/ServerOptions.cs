using System.Net;
using System.Reflection;
using Level = Microsoft.Extensions.Logging.LogLevel;

namespace Gorvash.Server;

public sealed record ServerOptions
{
    public const int DefaultPort = 8470;

    /// The one file that holds every player. It and its folder are made when missing.
    public required string DatabasePath { get; init; }

    /// Loopback is served as well.
    public IPAddress Address { get; init; } = IPAddress.Loopback;

    /// For calls over TCP and for the relay over UDP. 0 takes a free one.
    public int Port { get; init; }

    public string Secret { get; init; } = Protocol.DefaultSecret;

    /// Turns every call away.
    public bool Maintenance { get; init; }

    /// Assemblies whose commands are served beside the game's own.
    public Assembly[] Features { get; init; } = [];

    /// The game data to serve and to play by, when it is not that of the content folder.
    public GameDataDocument? Document { get; init; }

    /// The folder in content/ of what clients download at their start.
    public string Bundles { get; init; } = "bundles";

    /// Where everything in the server takes its time from.
    public TimeProvider Clock { get; init; } = TimeProvider.System;

    /// Where everything in the server takes its random numbers from, on any thread. They make keys and tickets, so only tools and tests use
    /// a seed.
    public Random Chance { get; init; } = new SecretChance();

    /// Hears of refused calls and of faults, from any thread. Never of a call's parameters.
    public ILogger Log { get; init; } = new LineLogger((_, line) => Console.Error.WriteLine(line));
}

/// Hands every entry over as text, for a program that embeds the server and has a log of its own.
public sealed class LineLogger(Action<Level, string> write) : ILogger
{
    public bool IsEnabled(Level level) => level >= Level.Information;

    public IDisposable? BeginScope<TState>(TState state) where TState : notnull => null;

    public void Log<TState>(Level level, EventId id, TState state, Exception? error, Func<TState, Exception?, string> format)
    {
        if (IsEnabled(level)) write(level, error is null ? format(state, null) : $"{format(state, error)}: {error}");
    }
}
