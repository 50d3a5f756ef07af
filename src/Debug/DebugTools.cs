using Autofac;

namespace Gorvash.Debug;

/// <summary>What --dev adds to a client. Nothing here changes what the server checks.</summary>
public static class DebugTools
{
    /// <summary>What --scene calls the debug game mode.</summary>
    public const string DebugMatch = "debug-match";

    /// <summary>The same game, with the editor over it.</summary>
    public static ClientSetup Adapt(ClientSetup setup) => setup with
    {
        Install = builder =>
        {
            builder.RegisterModule<DIGameEditorInstaller>();
            setup.Install?.Invoke(builder);
        },
    };

    /// <summary>The start panel in place of the lobby. Of the backend it needs only a session, for the relay's ticket.</summary>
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
