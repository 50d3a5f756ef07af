using Autofac;
using Gorvash.Client;
using Gorvash.MatchView;
using R3;

namespace Gorvash.Menus;

/// <summary>What the client shows of itself: the splash while it boots, and then the lobby.</summary>
public sealed record GameScreens : IScreens
{
    /// <summary>Whatever stands here has to lift the splash with a `TaskHideSplashScreen`.</summary>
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
