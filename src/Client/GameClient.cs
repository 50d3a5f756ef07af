using Autofac;
using Gorvash.Client.Kernel;
using Gorvash.Engine;
using Gorvash.GameData;
using R3;

namespace Gorvash.Client;

/// <summary>The composition root: one tree with the kernel and every service in its main scene. `Start` it, and step the tree.</summary>
public sealed class GameClient : IDisposable
{
    public const int BootSceneId = 0, FirstSceneId = 1;

    const string BootController = "BootController";

    readonly ClientSetup _setup;

    public GameClient(ClientSetup setup)
    {
        _setup = setup;
        var settings = new KernelSettings { Scenes = [.. Scenes()], InitialSceneId = BootSceneId };
        Kernel = new Kernel.Kernel(settings, BootTasks.Boot(setup));
        var (restartTasks, inactivityTasks) = (BootTasks.Restart(), BootTasks.Inactivity());
        RestartManager = new RestartManager(restartTasks, inactivityTasks);

        Tree = new NodeTree(install: builder =>
        {
            builder.RegisterModule(new EngineModule(ContentFolder.Root, setup.Profile.PreferencesPath, setup.Audible));
            builder.RegisterModule(new DIKernelInstaller(settings));
            builder.RegisterModule<GorvashProjectInstaller>();
            builder.RegisterModule(new DICoreServerInstaller(setup.Server, setup.Profile.KeyPath));
            builder.RegisterInstance(setup.Settings);
            builder.RegisterModule(new DIAnalyticsControllerInstaller(setup.Profile.AnalyticsPath));
            builder.RegisterModule(new DIBundleInstaller(setup.Profile.BundlesFolder));
            builder.RegisterModule<GorvashInstaller>();
            setup.Screens?.Install(builder);
            builder.RegisterInstance(new DivergenceFolder(setup.Profile.Folder));
            builder.RegisterInstance(RestartManager);
            builder.RegisterInstance(Kernel);
            setup.Install?.Invoke(builder);
        });
        Tree.Add(new Node("Kernel") { Kernel, Kernel.Tasks.Node });
        Tree.Add(new Node("Restart") { RestartManager, restartTasks.Node, inactivityTasks.Node });
    }

    public NodeTree Tree { get; }

    public Kernel.Kernel Kernel { get; }

    public RestartManager RestartManager { get; }

    /// <summary>The error that keeps the player from the server, or null.</summary>
    public ReadOnlyReactiveProperty<Trouble?> Trouble => Resolve<ServerTrouble>().Current;

    /// <summary>Starts the services, and then the boot.</summary>
    public void Start()
    {
        var boot = Kernel.Settings.GetSceneById(BootSceneId)!;
        Tree.LoadScene(boot.SceneName, SceneMode.Single, boot.Install, boot.Build);
        Tree.Add(new Node("Services") { new ServiceRunner() });
        if (_setup.Screens is { } screens) Tree.Add(screens.TroublePopup(Trouble, RestartManager.Restart, BeginAnew));

        // Must come last, so that all services have subscribed before the first task runs.
        Kernel.Initialize();
    }

    public T Resolve<T>() where T : notnull => Tree.Main.Scope.Resolve<T>();

    public void Dispose() => Tree.Dispose();

    void BeginAnew()
    {
        Resolve<Installation>().ForgetPlayer();
        RestartManager.Restart();
    }

    IEnumerable<SceneModel> Scenes()
    {
        // Loaded synchronously: at a restart, no screen may be updated once more, because it would read from a game that has stopped.
        yield return new SceneModel(BootSceneId, "Boot", BuildBootScene)
        {
            SceneControllerName = BootController,
            LoadType = SceneModel.LOAD_TYPE.SYNC,
        };
        if (_setup.Screens?.FirstScene is not { } first) yield break;

        // Loaded synchronously: the boot screen is up already, so a loading screen would only delay the game.
        yield return new SceneModel(FirstSceneId, first.Name, first.Build)
        {
            Install = first.Install,
            SceneControllerName = IScreens.FirstSceneController,
            LoadType = SceneModel.LOAD_TYPE.SYNC,
        };
        foreach (var scene in _setup.Screens.FurtherScenes) yield return scene;
    }

    void BuildBootScene(Scene scene)
    {
        var hasScreens = _setup.Screens is not null;
        scene.Add(SceneController.Template(BootController, enter: hasScreens ? [new TaskEnterScene(FirstSceneId)] : null));
        _setup.Screens?.ShowSplash(Tree, Kernel.Tasks.GetBootProgress, Trouble);
    }
}

/// <summary>Registers `GameSystem` and the services of all features.</summary>
sealed class GorvashInstaller : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<GameSystem>().AsSelf().As<ITickable>().SingleInstance();

        var installers = ThisAssembly.GetTypes().Where(type => type.IsSubclassOf(typeof(FeatureInstaller)));
        foreach (var installer in installers.OrderBy(type => type.Name, StringComparer.Ordinal))
            builder.RegisterModule((Module)Activator.CreateInstance(installer)!);
        builder.RegisterModule<AudioModule>();
        builder.RegisterType<ServerReturn>().As<ITickable>().SingleInstance();
    }
}
