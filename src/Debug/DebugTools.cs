using Autofac;

namespace Gorvash.Debug;

/// What --dev adds to a client. Nothing here changes what the server checks.
public static class DebugTools
{
    /// What --scene calls the debug game mode.
    public const string DebugMatch = "debug-match";

    /// The same game, with the editor over it.
    public static ClientSetup Adapt(ClientSetup setup) => setup with
    {
        Install = builder =>
        {
            builder.RegisterModule<DIGameEditorInstaller>();
            setup.Install?.Invoke(builder);
        },
    };

    /// The start panel in place of the lobby. Of the backend it needs only a session, for the relay's ticket.
    public static ClientSetup AdaptForDebugMatch(ClientSetup setup) => Adapt(setup with
    {
        Screens = new GameScreens { FirstScene = DebugMatchScene.Instance },
        AfterLogin = () => new TaskInitializeDebugGame(),
        Install = builder =>
        {
            builder.RegisterModule<DebugGameModuleInstaller>();
            setup.Install?.Invoke(builder);
        },
    });
}
