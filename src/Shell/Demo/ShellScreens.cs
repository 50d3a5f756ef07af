using Autofac;
using R3;

namespace Gorvash.Shell;

/// The shell's two scenes, behind the game's own splash.
sealed class ShellScreens(string demo) : IScreens, ISample
{
    readonly GameScreens _game = new();

    public ISample FirstScene => this;

    public IEnumerable<SceneModel> FurtherScenes => [new SceneModel(LevelScene.Id, "Level", LevelScene.Build)];

    string ISample.Name => "Shell";

    void IScreens.Install(ContainerBuilder builder)
    {
        builder.Register(scope => DefaultLoadingScreen.AddTo(scope.Resolve<NodeTree>())).SingleInstance();
        builder.RegisterType<BundleScreen>().As<IBundleScreen>().SingleInstance();
    }

    public void ShowSplash(NodeTree tree, Func<float> progress, ReadOnlyReactiveProperty<Trouble?> trouble) =>
        _game.ShowSplash(tree, progress, trouble);

    public Node TroublePopup(Observable<Trouble?> trouble, Action tryAgain, Action beginAnew) => SystemPopups.Build(trouble, tryAgain);

    void ISample.Build(Scene scene)
    {
        var gameplay = new ExampleGameplaySystem(ExampleUISystem.AddTo(scene, demo));
        scene.Add(new Node("Gameplay") { gameplay, new SetupTargetFrameRate(), new PlayMusic() });
        var videos = new TaskInitVideoAds();
        scene.Add(SceneController.Template(
            IScreens.FirstSceneController,
            enter: [videos, new TaskPreloadVideoAd().After(videos), new TaskStartExmapleGameplay(gameplay), new TaskHideSplashScreen()],
            exit: [new TaskStopVideoAds()]));
    }
}
