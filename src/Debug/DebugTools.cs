using Autofac;

namespace Gorvash.Debug;

/// <summary>What --dev adds to a client. Nothing here changes what the server checks.</summary>
public static class DebugTools
{
    /// <summary>The name of the debug match for `--scene`.</summary>
    public const string DebugMatch = "debug-match";

    /// <summary>Returns the setup with the editor added.</summary>
    public static ClientSetup Adapt(ClientSetup setup) => setup with
    {
        Install = builder =>
        {
            builder.RegisterModule<DIGameEditorInstaller>();
            setup.Install?.Invoke(builder);
        },
    };

    /// <summary>
    /// Returns the setup with the start panel of a debug match in place of the lobby.
    /// The backend is needed only for a session, which gives the relay's ticket.
    /// </summary>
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
