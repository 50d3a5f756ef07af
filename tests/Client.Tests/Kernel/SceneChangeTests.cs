/*
 * Drives Kernel through scene changes and checks the order in which scenes are left, entered and
 * unloaded. The constructor sets up fake scenes whose enter and exit tasks write into _diary,
 * loads boot and initializes the kernel. A test then makes its requests and calls Settle, which
 * runs the tree, compares the diary and empties it, so each expectation covers only what happened
 * since the previous one. The service tests near the end use trees of their own with a
 * ServiceRunner.
 */
using Autofac;
using Gorvash.Client.Kernel;
using Gorvash.Engine;
using static Gorvash.Client.Kernel.SceneModel.LOAD_TYPE;

namespace Gorvash.Client.Tests.Kernel;

public sealed class SceneChangeTests : IDisposable
{
    const int Boot = 0, Lobby = 1, Chat = 2, Match = 3, Endless = 4, Broken = 5, Forwarding = 6, Direct = 7;

    readonly LogCapture _log = Log.Capture();
    readonly List<string> _diary = [];
    readonly NodeTree _tree;
    readonly Client.Kernel.Kernel _kernel;

    public SceneChangeTests()
    {
        // Three scenes misbehave on purpose. Endless has an enter task that never completes,
        // Broken throws while it is built, and Forwarding asks for the id of Broken with the name
        // "lobby". Its test ends in lobby, so the name wins over the id.
        var settings = new KernelSettings
        {
            Scenes =
            [
                Scene(Boot, "boot"),
                Scene(Lobby, "lobby"),
                Scene(Chat, "chat", ADDITIVE_SYNC),
                Scene(Match, "match", ADDITIVE_ASYNC),
                Scene(Endless, "endless", enter: () => new Step(_diary, "enter endless", held: true)),
                new SceneModel(Broken, "broken", _ => throw new InvalidDataException("no floor")),
                Scene(Forwarding, "forwarding", SYNC, () => new TaskEnterScene(sceneId: Broken, sceneName: "lobby")),
                Scene(Direct, "direct", SYNC),
            ],
        };
        _kernel = new(settings, TaskManager.Of("BootTasks", new Step(_diary, "boot task")));
        _tree = new NodeTree(install: builder => builder.RegisterInstance(_kernel));
        _tree.Add(new Node("Kernel") { _kernel, _kernel.Tasks.Node });
        // Boot is loaded by hand before Initialize. The diary then has to show the boot tasks
        // ahead of the scene's own enter task.
        _tree.LoadScene("boot", SceneMode.Single, build: settings.Scenes[0].Build);
        _kernel.Initialize();
        Settle("boot task", "enter boot");
    }

    public void Dispose()
    {
        // The tree goes first, so that whatever it logs while closing still lands in the capture.
        _tree.Dispose();
        _log.Dispose();
    }

    /// <summary>
    /// The tasks are created inside the build function, so a scene that is loaded twice, as lobby
    /// is in the loading screen test, gets new ones. Chat and match pass their own name to
    /// TaskUnloadScene, so that leaving them doesn't unload the main scene.
    /// </summary>
    SceneModel Scene(int id, string name, SceneModel.LOAD_TYPE type = ASYNC, Func<Task>? enter = null) =>
        new(id, name, scene => scene.Add(SceneController.Template("Controller",
            [enter?.Invoke() ?? new Step(_diary, "enter " + name)],
            [new Step(_diary, "exit " + name), new TaskUnloadScene(id is Chat or Match ? name : "")])))
        {
            SceneControllerName = "Controller",
            LoadType = type,
        };

    void Settle(params string[] expected)
    {
        _tree.Run(.5f);
        Assert.Equal(expected, _diary);
        _diary.Clear();
    }

    /// <summary>
    /// Skips the scene that the tree has from the start. The rest come in the order of loading.
    /// </summary>
    string Loaded => string.Join(' ', _tree.Scenes.Skip(1).Select(scene => scene.Name));

    [Fact]
    public void A_change_leaves_the_scene_and_then_the_additive_ones_newest_first()
    {
        _kernel.EnterScene(Chat);
        _kernel.EnterScene(Match);
        Settle("enter chat", "enter match");
        Assert.Equal("boot chat match", Loaded);

        _kernel.EnterScene(Lobby);
        // The main scene is left first, then match before chat, and lobby is entered only when
        // they are gone.
        Settle("exit boot", "exit match", "exit chat", "enter lobby");
        Assert.Equal(("lobby", 0, false), (Loaded, _kernel.AdditiveScenes.Count, _kernel.ChangingMainScene));

        _kernel.RestartScene();
        // The restart loads boot without entering it: no "enter boot" follows.
        Settle("exit lobby");
        Assert.Equal("boot", Loaded);
    }

    [Fact]
    public void A_removed_additive_scene_unloads_itself()
    {
        _kernel.EnterScene(Chat);
        // No frame has run yet, so EnterScene must have listed the scene at once. The diary still
        // shows a full enter before the exit.
        _kernel.RemoveAditiveScene(_kernel.AdditiveScenes[0]);
        Settle("enter chat", "exit chat");
        Assert.Equal("boot", Loaded);
    }

    [Fact]
    public void A_request_is_refused_while_loading_and_takes_over_while_entering()
    {
        _kernel.EnterScene(Endless);
        _kernel.EnterScene(Lobby);
        // An unknown id gets its own message even during a change, so the lookup comes before the
        // check for a change under way.
        _kernel.EnterScene(99);
        Settle("exit boot", "enter endless");
        Assert.Equal(["EnterScene ignored, already changing scene", "The scene doesn't exist, id: 99"], _log.Errors);
        Assert.True(_kernel.ChangingMainScene);

        // Endless is loaded by now and only its enter task is pending. At this stage a new request
        // is accepted and leaves the scene as usual.
        _kernel.EnterScene(Direct);
        Settle("exit endless", "enter direct");
        Assert.False(_kernel.ChangingMainScene);
    }

    [Fact]
    public void An_enter_task_may_lead_on_to_another_scene()
    {
        // Stepping frame by frame catches the moment when lobby is already current but the change
        // isn't finished, so the lock must still be on.
        _kernel.EnterScene(Forwarding);
        while (_kernel.CurrentScene!.Id != Lobby) _tree.Step(1f / 60);
        Assert.True(_kernel.EnterMainSceneLocked);
        Settle("exit boot", "exit forwarding", "enter lobby");
        Assert.Equal(("lobby", false), (Loaded, _kernel.ChangingMainScene));
    }

    [Fact]
    public void A_scene_that_fails_to_build_does_not_lock_the_kernel()
    {
        // With Strict off, the exception from the build is expected in the log.
        _tree.Strict = false;
        _kernel.EnterScene(Broken);
        Settle("exit boot");
        Assert.Contains("no floor", Assert.Single(_log.Errors));

        _kernel.EnterScene(Lobby);
        // Boot was already left before the failed build, so no second exit appears.
        Settle("enter lobby");
    }

    [Fact]
    public void A_restart_gets_through_while_a_scene_is_still_being_entered()
    {
        // The order matters: endless is still being entered, so the kernel has to be stopped
        // before the initial scene is entered and the kernel started again.
        var stop = new TaskStopKernel();
        var enter = new TaskEnterInitialScene().After(stop);
        var restart = TaskManager.Of("Restart", stop, enter, new TaskStartKernel().After(enter));
        _tree.Add(restart.Node);
        _kernel.EnterScene(Endless);
        Settle("exit boot", "enter endless");

        restart.StartTasks();
        Settle("exit endless", "boot task", "enter boot");
    }

    sealed class Curtain(List<string> diary) : ILoadingScreen
    {
        /// <summary>
        /// Show doesn't change this, so the kernel learns that the curtain is up only through
        /// MarksLoadingScreenAsShown.
        /// </summary>
        public bool IsVisible { get; init; }

        public float Progress { get; set; }

        public void Show() => diary.Add("show");

        public void Hide() => diary.Add($"hide at {Progress}");
    }

    [Fact]
    public void A_loading_screen_is_awaited_unless_it_is_up_already()
    {
        _kernel.EnterScene(Lobby, new Curtain(_diary));
        // Not even "exit boot" appears yet: the whole change waits for the screen.
        Settle("show");
        _kernel.MarksLoadingScreenAsShown();
        Settle("exit boot", "enter lobby", "hide at 1");

        _kernel.EnterScene(Lobby, new Curtain(_diary) { IsVisible = true });
        // A screen that is visible from the outset gets no "show", and the change runs through
        // without waiting.
        Settle("exit lobby", "enter lobby", "hide at 0");
    }

    [Fact]
    public void A_loading_screen_does_not_outlive_a_change_that_was_stopped()
    {
        _kernel.EnterScene(Endless, new Curtain(_diary) { IsVisible = true });
        Settle("exit boot", "enter endless");
        _kernel.StopTasks();
        // The second stop finds the screen gone already and must not hide it again.
        _kernel.StopTasks();
        Settle("hide at 1");
    }

    sealed class Service(List<string> diary, string name) : IInitializable, ITickable, IDisposable
    {
        public void Initialize() => diary.Add("start " + name);

        public void Tick(float deltaTime) => diary.Add("tick " + name);

        public void Dispose() => diary.Add("stop " + name);
    }

    [Fact]
    public void Services_start_tick_and_stop_in_order_and_each_only_in_its_own_scene()
    {
        // Service isn't registered as IDisposable, yet it gets disposed: Autofac disposes the
        // instances it creates, in reverse order of their creation, so b stops before a.
        void Bind(ContainerBuilder builder, string name) =>
            builder.Register(_ => new Service(_diary, name)).As<IInitializable, ITickable>().SingleInstance();

        using var own = new NodeTree(install: builder => Bind(builder, "main"));
        own.Add(new Node("Services") { new ServiceRunner() });
        own.StartRoutine(SceneLoad.LoadScene(own, new SceneModel(0, "scene", _ => { })
        {
            Install = builder => Array.ForEach(["a", "b"], name => Bind(builder, name)),
            LoadType = SYNC,
        }));
        own.Step(1f / 60);
        own.FindScene("scene")!.Unload();
        // "stop main" is absent because its tree is still alive here; only the scene was unloaded.
        Assert.Equal(["start main", "start a", "start b", "tick main", "tick a", "tick b", "stop b", "stop a"], _diary);
    }

    sealed class BrokenService : IInitializable, ITickable
    {
        public void Initialize() => throw new IOException("start");

        public void Tick(float deltaTime) => throw new IOException("tick");
    }

    [Fact]
    public void A_broken_service_is_logged_and_holds_up_no_other()
    {
        using var log = Log.Capture();
        using var own = new NodeTree(install: builder =>
        {
            builder.RegisterType<BrokenService>().As<IInitializable, ITickable>().SingleInstance();
            // Registered after the broken service, so it can start and tick only if the runner
            // carries on past the exception.
            builder.RegisterInstance(new Service(_diary, "next")).As<IInitializable, ITickable>();
        });
        own.Strict = false;
        own.Add(new Node("Services") { new ServiceRunner() });
        own.Run(2f / 60);
        Assert.Equal(["start next", "tick next", "tick next"], _diary);
        // Two frames run. One failed start and two failed ticks would make three lines, so a
        // repeated failure isn't logged again.
        Assert.Equal(2, log.Errors.Count(line => line.Contains(nameof(BrokenService))));
    }
}
