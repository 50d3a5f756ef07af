using Autofac;
using Gorvash.Client;

namespace Gorvash.Workshop.Shell;

/// The template shell as a game of its own. It needs a server that has been told to serve the shell.
public static class ShellDemo
{
    /// What --scene calls it: with its first menu open, or straight in one of two others.
    public const string Shell = "shell", City = "city", Inventory = "inventory";

    /// The same client, with the shell in place of the game's features and screens.
    public static ClientSetup Adapt(ClientSetup setup, string name = Shell) =>
        WithoutScreens(setup) with { Screens = new ShellScreens(name) };

    /// From the moment at which the first scene stands.
    public static bool IsUp(NodeTree tree) => tree.Running<ExampleGameplaySystem>() is [{ IsPlaying: true }];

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
