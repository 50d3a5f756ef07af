using Autofac;
using Gorvash.Client.Kernel;
using Gorvash.Engine;
using static Gorvash.Client.Kernel.SceneModel.LOAD_TYPE;

namespace Gorvash.Client.Tests.Kernel;

public sealed class SceneChangeTests : IDisposable
{
    const int Boot = 0, Lobby = 1, Chat = 2, Match = 3, Endless = 4, Broken = 5, Forwarding = 6, Direct = 7;

    readonly LogCapture log = Log.Capture();
    readonly List<string> diary = [];
    readonly NodeTree tree;
    readonly Client.Kernel.Kernel kernel;

    public SceneChangeTests()
    {
        var settings = new KernelSettings
        {
            Scenes =
            [
                Scene(Boot, "boot"),
                Scene(Lobby, "lobby"),
                Scene(Chat, "chat", ADDITIVE_SYNC),
                Scene(Match, "match", ADDITIVE_ASYNC),
                Scene(Endless, "endless", enter: () => new Step(diary, "enter endless", held: true)),
                new SceneModel(Broken, "broken", _ => throw new InvalidDataException("no floor")),
                Scene(Forwarding, "forwarding", SYNC, () => new TaskEnterScene(sceneId: Broken, sceneName: "lobby")),
                Scene(Direct, "direct", SYNC),
            ],
        };
        kernel = new(settings, TaskManager.Of("BootTasks", new Step(diary, "boot task")));
        tree = new NodeTree(install: builder => builder.RegisterInstance(kernel));
        tree.Add(new Node("Kernel") { kernel, kernel.Tasks.Node });
        tree.LoadScene("boot", SceneMode.Single, build: settings.Scenes[0].Build);
        kernel.Initialize();
        Settle("boot task", "enter boot");
    }

    public void Dispose()
    {
        tree.Dispose();
        log.Dispose();
    }

    SceneModel Scene(int id, string name, SceneModel.LOAD_TYPE type = ASYNC, Func<Task>? enter = null) =>
        new(id, name, scene => scene.Add(SceneController.Template("Controller",
            [enter?.Invoke() ?? new Step(diary, "enter " + name)],
            [new Step(diary, "exit " + name), new TaskUnloadScene(id is Chat or Match ? name : "")])))
        {
            SceneControllerName = "Controller",
            LoadType = type,
        };

    void Settle(params string[] expected)
    {
        tree.Run(.5f);
        Assert.Equal(expected, diary);
        diary.Clear();
    }

    string Loaded => string.Join(' ', tree.Scenes.Skip(1).Select(scene => scene.Name));

    [Fact]
    public void AChangeLeavesTheSceneAndThenTheAdditiveOnesNewestFirst()
    {
        kernel.EnterScene(Chat);
        kernel.EnterScene(Match);
        Settle("enter chat", "enter match");
        Assert.Equal("boot chat match", Loaded);

        kernel.EnterScene(Lobby);
        Settle("exit boot", "exit match", "exit chat", "enter lobby");
        Assert.Equal(("lobby", 0, false), (Loaded, kernel.AdditiveScenes.Count, kernel.ChangingMainScene));

        kernel.RestartScene();
        Settle("exit lobby");
        Assert.Equal("boot", Loaded);
    }

    [Fact]
    public void ARemovedAdditiveSceneUnloadsItself()
    {
        kernel.EnterScene(Chat);
        kernel.RemoveAditiveScene(kernel.AdditiveScenes[0]);
        Settle("enter chat", "exit chat");
        Assert.Equal("boot", Loaded);
    }

    [Fact]
    public void ARequestIsRefusedWhileLoadingAndTakesOverWhileEntering()
    {
        kernel.EnterScene(Endless);
        kernel.EnterScene(Lobby);
        kernel.EnterScene(99);
        Settle("exit boot", "enter endless");
        Assert.Equal(["EnterScene ignored, already changing scene", "The scene doesn't exist, id: 99"], log.Errors);
        Assert.True(kernel.ChangingMainScene);

        kernel.EnterScene(Direct);
        Settle("exit endless", "enter direct");
        Assert.False(kernel.ChangingMainScene);
    }

    [Fact]
    public void AnEnterTaskMayLeadOnToAnotherScene()
    {
        kernel.EnterScene(Forwarding);
        while (kernel.CurrentScene!.Id != Lobby) tree.Step(1f / 60);
        Assert.True(kernel.EnterMainSceneLocked);
        Settle("exit boot", "exit forwarding", "enter lobby");
        Assert.Equal(("lobby", false), (Loaded, kernel.ChangingMainScene));
    }

    [Fact]
    public void ASceneThatFailsToBuildDoesNotLockTheKernel()
    {
        tree.Strict = false;
        kernel.EnterScene(Broken);
        Settle("exit boot");
        Assert.Contains("no floor", Assert.Single(log.Errors));

        kernel.EnterScene(Lobby);
        Settle("enter lobby");
    }

    [Fact]
    public void ARestartGetsThroughWhileASceneIsStillBeingEntered()
    {
        var stop = new TaskStopKernel();
        var enter = new TaskEnterInitialScene().After(stop);
        var restart = TaskManager.Of("Restart", stop, enter, new TaskStartKernel().After(enter));
        tree.Add(restart.Node);
        kernel.EnterScene(Endless);
        Settle("exit boot", "enter endless");

        restart.StartTasks();
        Settle("exit endless", "boot task", "enter boot");
    }

    sealed class Curtain(List<string> diary) : ILoadingScreen
    {
        public bool IsVisible { get; init; }

        public float Progress { get; set; }

        public void Show() => diary.Add("show");

        public void Hide() => diary.Add($"hide at {Progress}");
    }

    [Fact]
    public void ALoadingScreenIsAwaitedUnlessItIsUpAlready()
    {
        kernel.EnterScene(Lobby, new Curtain(diary));
        Settle("show");
        kernel.MarksLoadingScreenAsShown();
        Settle("exit boot", "enter lobby", "hide at 1");

        kernel.EnterScene(Lobby, new Curtain(diary) { IsVisible = true });
        Settle("exit lobby", "enter lobby", "hide at 0");
    }

    [Fact]
    public void ALoadingScreenDoesNotOutliveAChangeThatWasStopped()
    {
        kernel.EnterScene(Endless, new Curtain(diary) { IsVisible = true });
        Settle("exit boot", "enter endless");
        kernel.StopTasks();
        kernel.StopTasks();
        Settle("hide at 1");
    }

    sealed class Service(List<string> diary, string name) : IInitializable, ITickable, IDisposable
    {
        public void Initialize() => diary.Add("start " + name);

        public void Tick(float deltaTime) => diary.Add("tick " + name);

        public void Dispose() => diary.Add("stop " + name);
    }

    [Fact]
    public void ServicesStartTickAndStopInOrderAndEachOnlyInItsOwnScene()
    {
        void Bind(ContainerBuilder builder, string name) =>
            builder.Register(_ => new Service(diary, name)).As<IInitializable, ITickable>().SingleInstance();

        using var own = new NodeTree(install: builder => Bind(builder, "main"));
        own.Add(new Node("Services") { new ServiceRunner() });
        own.StartRoutine(SceneLoad.LoadScene(own, new SceneModel(0, "scene", _ => { })
        {
            Install = builder => Array.ForEach(["a", "b"], name => Bind(builder, name)),
            LoadType = SYNC,
        }));
        own.Step(1f / 60);
        own.FindScene("scene")!.Unload();
        Assert.Equal(["start main", "start a", "start b", "tick main", "tick a", "tick b", "stop b", "stop a"], diary);
    }

    sealed class BrokenService : IInitializable, ITickable
    {
        public void Initialize() => throw new IOException("start");

        public void Tick(float deltaTime) => throw new IOException("tick");
    }

    [Fact]
    public void ABrokenServiceIsLoggedAndHoldsUpNoOther()
    {
        using var log = Log.Capture();
        using var own = new NodeTree(install: builder =>
        {
            builder.RegisterType<BrokenService>().As<IInitializable, ITickable>().SingleInstance();
            builder.RegisterInstance(new Service(diary, "next")).As<IInitializable, ITickable>();
        });
        own.Strict = false;
        own.Add(new Node("Services") { new ServiceRunner() });
        own.Run(2f / 60);
        Assert.Equal(["start next", "tick next", "tick next"], diary);
        Assert.Equal(2, log.Errors.Count(line => line.Contains(nameof(BrokenService))));
    }
}
