using Autofac;
using Gorvash.Server;

namespace Gorvash.Shell;

/// <summary>The template shell as a game of its own. Its client needs its server.</summary>
public static class ShellDemo
{
    public const string Shell = "shell", Level = "level";

    /// <summary>What --scene calls it: with its first menu open, in a level, or straight in the menu of that name.</summary>
    public static readonly string[] Names = [Shell, Level, "city", "inventory", "character", "tasks", "errands"];

    /// <summary>The same client, with the shell in place of the game's features and screens.</summary>
    public static ClientSetup Adapt(ClientSetup setup, string name = Shell) =>
        WithoutScreens(setup) with { Screens = new ShellScreens(name) };

    /// <summary>The same server, with the shell's commands and demo data as well. Never for real players: its sales are had without paying.</summary>
    public static ServerOptions Adapt(ServerOptions options) => options with
    {
        Features = [.. options.Features, typeof(ShellDemo).Assembly],
        Document = options.Document ?? ShellContent.AssembleDocument(),
        Bundles = "shell/bundles",
    };

    /// <summary>From the moment at which the first scene stands.</summary>
    public static bool IsUp(NodeTree tree) =>
        tree.Running<ExampleGameplaySystem>() is [{ IsPlaying: true }] || tree.Running<LevelScene>().Count > 0;

    internal static ClientSetup WithoutScreens(ClientSetup setup) => setup with
    {
        AfterLogin = () => new TaskInitWarehouses(),
        Install = builder =>
        {
            builder.RegisterModule<ShellModule>();
            setup.Install?.Invoke(builder);
        },
    };
}
