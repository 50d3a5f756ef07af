using Autofac;
using Gorvash.Server;

namespace Gorvash.Shell;

/// <summary>The template shell as a game of its own. Its client needs its server.</summary>
public static class ShellDemo
{
    public const string Shell = "shell", Level = "level";

    /// <summary>The names for `--scene`: the shell with its first menu open, in a level, or with the menu of that name open.</summary>
    public static readonly string[] Names = [Shell, Level, "city", "inventory", "character", "tasks", "errands"];

    /// <summary>Returns the client's setup with the shell in place of the game's features and screens.</summary>
    public static ClientSetup Adapt(ClientSetup setup, string name = Shell) =>
        WithoutScreens(setup) with { Screens = new ShellScreens(name) };

    /// <summary>
    /// Returns the server's options with the shell's commands and demo data added. Never use this for real players: its sales are free.
    /// </summary>
    public static ServerOptions Adapt(ServerOptions options) => options with
    {
        Features = [.. options.Features, typeof(ShellDemo).Assembly],
        Document = options.Document ?? ShellContent.AssembleDocument(),
        Bundles = "shell/bundles",
    };

    /// <summary>Returns whether the first scene is running.</summary>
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
