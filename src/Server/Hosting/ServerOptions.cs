using System.Net;
using System.Reflection;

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

    /// Hears of refused calls and of faults, from any thread. Never of a call's parameters.
    public ILogger Log { get; init; } = new LineLogger((_, line) => Console.Error.WriteLine(line));
}
