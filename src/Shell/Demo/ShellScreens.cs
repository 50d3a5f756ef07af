/*
 * Supplies the shell's scenes: this object is itself the first scene, and `LevelScene` is the
 * further one. `Build` creates the gameplay and UI systems and a scene controller whose tasks run
 * on entering and leaving. `demo` goes to the UI system, and also decides whether the first entry
 * leads straight on to the level.
 */
using Autofac;
using R3;

namespace Gorvash.Shell;

/// <summary>The shell's two scenes, behind the game's own splash.</summary>
sealed class ShellScreens(string demo) : IScreens, ISample
{
    readonly GameScreens _game = new();
    /// <summary>
    /// Outlives a single build of the scene. With `demo` equal to "level", the first build gets one
    /// enter task, which leads to the level, and the second gets the full list from `EnterTasks`.
    /// </summary>
    bool _hasPassedThrough;

    public ISample FirstScene => this;

    public IEnumerable<SceneModel> FurtherScenes =>
        [new SceneModel(LevelScene.Id, "Level", LevelScene.Build) { SceneControllerName = LevelScene.Controller }];

    string ISample.Name => "Shell";

    /// <summary>
    /// Both interfaces have an `Install`, so each is implemented explicitly: this one registers the
    /// screens, the other one the demo's graphs.
    /// </summary>
    void IScreens.Install(ContainerBuilder builder)
    {
        builder.Register(scope => DefaultLoadingScreen.AddTo(scope.Resolve<NodeTree>())).SingleInstance();
        builder.RegisterType<BundleScreen>().As<IBundleScreen>().SingleInstance();
    }

    void ISample.Install(ContainerBuilder builder) => builder.RegisterModule(new DemoGraphsModule(typeof(ShellScreens).Assembly));

    public void ShowSplash(NodeTree tree, Func<float> progress, ReadOnlyReactiveProperty<Trouble?> trouble) =>
        _game.ShowSplash(tree, progress, trouble);

    public Node TroublePopup(Observable<Trouble?> trouble, Action tryAgain, Action beginAnew) => SystemPopups.Build(trouble, tryAgain);

    void ISample.Build(Scene scene)
    {
        var gameplay = new ExampleGameplaySystem(ExampleUISystem.AddTo(scene, demo));
        scene.Add(new Node("Gameplay") { gameplay, new SetupTargetFrameRate(), new PlayMusic() });

        // Only the first time, since the way back from the level leads here.
        var passesThrough = demo == ShellDemo.Level && !_hasPassedThrough;
        // Set only after `passesThrough` has read it; the other way round, the first scene would
        // never lead on to the level.
        _hasPassedThrough = true;
        scene.Add(SceneController.Template(
            IScreens.FirstSceneController,
            enter: passesThrough ? [new TaskEnterGameScene(LevelScene.Id)] : EnterTasks(gameplay),
            exit:
            [
                new TaskStopAllTutorials(), new TaskStopVideoAds(), new TaskPauseGame(),
                new TaskChangeSoundLevel(0, LevelScene.FadeSeconds), new TaskDisableGameCamera(),
            ]));
    }

    static Task[] EnterTasks(ExampleGameplaySystem gameplay)
    {
        // Kept in a variable because the preload task has to name the very task that it waits for.
        var videos = new TaskInitVideoAds();
        return
        [
            videos, new TaskPreloadVideoAd().After(videos), new TaskStartGame(), new TaskEnableGameCamera(),
            new TaskStartExmapleGameplay(gameplay), new TaskChangeSoundLevel(waitForFade: false), new TaskHideSplashScreen(),
        ];
    }
}
