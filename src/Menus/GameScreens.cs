using Autofac;
using Gorvash.Client;
using Gorvash.MatchView;
using R3;

namespace Gorvash.Menus;

/// <summary>The screens that the client asks for: the splash while the game boots, and then the lobby.</summary>
public sealed record GameScreens : IScreens
{
    /// <summary>The scene that opens after the boot. It must hide the splash itself, with a `TaskHideSplashScreen`.</summary>
    public ISample FirstScene { get; init; } = LobbyScene.Instance;

    public void Install(ContainerBuilder builder)
    {
        builder.RegisterModule<MatchViewModule>();
        builder.RegisterType<BundleScreen>().As<IBundleScreen>().SingleInstance();
    }

    public void ShowSplash(NodeTree tree, Func<float> progress, ReadOnlyReactiveProperty<Trouble?> trouble)
    {
        var splash = tree.Main.Root.GetInChildren<SplashScreen>()
            ?? tree.Add(SplashLayout.Splash(progress, trouble)).Require<SplashScreen>();
        splash.Cover();
    }

    public Node TroublePopup(Observable<Trouble?> trouble, Action tryAgain, Action beginAnew) =>
        SplashLayout.Popup(trouble, tryAgain, beginAnew);
}
