using Autofac;
using Gorvash.Client.Kernel;
using Gorvash.Engine;

namespace Gorvash.MatchView;

/// <summary>The scene in which a match is shown: what is in it, and the steps of entering and leaving it.</summary>
static class GameplayScene
{
    public const string SCENE_NAME_GAMEPLAY = "Gorvash - SimulationGame";

    public const string Controller = "GameplayController";

    const int Id = 100;

    public static SceneModel Model() => new(Id, SCENE_NAME_GAMEPLAY, Build)
    {
        Install = builder => builder.RegisterModule<GameplayModuleInstaller>(),
        LoadType = SceneModel.LOAD_TYPE.ADDITIVE_SYNC,
        SceneControllerName = Controller,
    };

    public static void Furnish(Scene scene)
    {
        var hud = scene.Scope.Resolve<GameplayUISystem>();

        // Added first, so that it is destroyed first, and can dispose the others while they still exist.
        var root = scene.Add(new Node("Gameplay"));
        scene.Add(hud.Node);
        scene.Add(new Node("Entities") { scene.Scope.Resolve<EntityViewsManager>() });
        root.Add(scene.Scope.Resolve<GameplaySystem>());

        var controls = hud.MobileButtonsManager;
        var indicators = scene.Scope.Resolve<LocalIndicators>();
        scene.Add(new Node("Indicators") { indicators });
        root.Add(new LocalInput(controls.Joystick, controls.Definitive.Joystick) { Listener = indicators });
    }

    public static Task[] EnterTasks()
    {
        var context = new TaskSetStageLoaderContext();
        var stage = new TaskLoadStage().After(context);
        var view = new TaskGameplayInitialize();
        var simulation = new TaskWaitSimStarted();
        var hero = new TaskWaitCharacterCreated().After(simulation);
        var bots = new TaskWaitBotsInstantiated().After(simulation);
        var hud = new TaskEnableCamera().After(view);
        var ready = new TaskGameplaySendPlayerReadyCommand().After(stage, hud, hero, bots);
        return [context, stage, view, simulation, hero, bots, hud, ready, new TaskGameplayResume().After(ready)];
    }

    public static Task[] ExitTasks(string sceneName, params Task[] more)
    {
        Task[] windUp = [new TaskGameplayDispose(), new TaskDisableCamera(), new TaskUnloadStage(), .. more];
        return [.. windUp, new TaskUnloadScene(sceneName).After(windUp)];
    }

    static void Build(Scene scene)
    {
        Furnish(scene);
        scene.Add(SceneController.Template(Controller, EnterTasks(), ExitTasks(SCENE_NAME_GAMEPLAY)));
    }
}
