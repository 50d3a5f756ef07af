using Autofac;
using Gorvash.Client;

namespace Gorvash.Game;

/// <summary>The profile and the server that the options, the environment and the profile's settings ask for, in that order.</summary>
sealed class Connection : IDisposable
{
    readonly EmbeddedServer? _embedded;

    public Connection(Options options)
    {
        var settings = options.Profile.ReadSettings();
        if (options is { Host: not null, Server: not null }) throw new InvalidDataException("Either --host or --server, not both.");
        settings.Address = options.Host is null ? options.Server ?? settings.Address : "";
        if (Environment.GetEnvironmentVariable("GORVASH_SECRET") is { } secret) settings.ServerHash = secret;
        if (options.Remember) options.Profile.Remember(settings);

        // One file for all profiles, so that the players of one machine can be friends.
        if (settings.Address == "")
            _embedded = new EmbeddedServer(Path.Combine(Profile.Home, "server.db"), settings.ServerHash, host: options.Host);
        settings.IsForOneOnly = _embedded is not null && options.Host is null;
        Setup = new ClientSetup(options.Profile, settings);
        if (_embedded is not { } server) return;

        Setup = Setup with
        {
            StartServer = server.Address,
            Install = builder => builder.RegisterInstance(new OwnServer(() => server.Guests)),
        };
    }

    public ClientSetup Setup { get; }

    public void Dispose() => _embedded?.Dispose();
}
