using Gorvash.Client;
using Gorvash.Shell;

namespace Gorvash.Game;

/// <summary>The scenes of the template shell. They sign in, so they have a server, a file of players and profiles of their own.</summary>
static class Demos
{
    public static readonly string[] Names = ShellDemo.Names;

    static string Home => Path.Combine(Profile.Home, "shell");

    /// <summary>Starts the server for these scenes. Returns null if --server names another one.</summary>
    public static EmbeddedServer? StartServer(Options options) => options switch
    {
        { Host: not null } or { Remember: true } =>
            throw new InvalidDataException($"The scene {options.Demo} takes neither --host nor --remember. Start the server of src/Shell."),
        { Server: not null } => null,
        _ => new EmbeddedServer(Path.Combine(Home, "server.db"), new CoreServerSettings().ServerHash, adapt: ShellDemo.Adapt),
    };

    public static ClientSetup Setup(Options options, EmbeddedServer? server)
    {
        var profile = new Profile(Path.Combine(Home, "profiles", Path.GetFileName(options.Profile.Folder)));
        var settings = new CoreServerSettings { Address = options.Server ?? "" };
        if (server is null && Environment.GetEnvironmentVariable("GORVASH_SECRET") is { } secret) settings.ServerHash = secret;

        var setup = new ClientSetup(profile, settings)
        {
            StartServer = server is null ? null : server.Address,
            Audible = options.Interactive,
        };
        return ShellDemo.Adapt(setup, options.Demo!);
    }

    public static bool IsUp(GameClient client) => ShellDemo.IsUp(client.Tree);
}
