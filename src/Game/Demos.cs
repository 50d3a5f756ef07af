using Gorvash.Client.Backend;
using Gorvash.Client.Game;
using Gorvash.Workshop.Shell;

namespace Gorvash.Game;

/// The scenes of the template shell. They sign in, so they have a server, a file of players and profiles of their own.
static class Demos
{
    public static readonly string[] Names = [ShellDemo.Shell, ShellDemo.City, ShellDemo.Inventory];

    static string Home => Path.Combine(Profile.Home, "shell");

    public static EmbeddedServer StartServer(Options options) => options is { Server: null, Host: null }
        ? new EmbeddedServer(Path.Combine(Home, "server.db"), new CoreServerSettings().ServerHash, withShell: true)
        : throw new InvalidDataException($"The scene {options.Demo} has its own server: leave out --server and --host.");

    public static ClientSetup Setup(Options options, EmbeddedServer server)
    {
        var profile = new Profile(Path.Combine(Home, "profiles", Path.GetFileName(options.Profile.Folder)));
        var setup = new ClientSetup(profile, new CoreServerSettings()) { StartServer = server.Address, Audible = options.Interactive };
        return ShellDemo.Adapt(setup, options.Demo!);
    }

    public static bool IsUp(GameClient client) => ShellDemo.IsUp(client.Tree);
}
