using System.Numerics;
using Autofac;
using Gorvash.Client;
using Gorvash.Client.Kernel;
using Gorvash.Engine;
using Gorvash.GameData;
using Gorvash.Sim;

namespace Gorvash.MatchView;

/// <summary>The scene of a new player's first match: a normal one with its own simulation, and targets for the tutorial's hand.</summary>
public sealed class TutorialScene(Kernel kernel)
{
    const string SCENE_NAME_TUTORIAL = "Gorvash - SimulationTutorial";
    const int Id = 101;

    readonly SceneModel _model = new(Id, SCENE_NAME_TUTORIAL, Build)
    {
        Install = Install,
        LoadType = SceneModel.LOAD_TYPE.ADDITIVE_SYNC,
        SceneControllerName = GameplayScene.Controller,
    };

    public GameplayUISystem Hud => Loaded.Scope.Resolve<GameplayUISystem>();

    /// <summary>Zero until the player has aimed the ultimate.</summary>
    public Vector2 LastAim => Loaded.Root.GetInChildren<LocalInput>()!.LastValidDefinitiveDirection;

    public bool IsTutorialSceneLoaded => kernel.Tree.FindScene(SCENE_NAME_TUTORIAL) is not null;

    Scene Loaded =>
        kernel.Tree.FindScene(SCENE_NAME_TUTORIAL) ?? throw new InvalidOperationException("The first match is not being played.");

    public void LoadTutorialScene()
    {
        if (!IsTutorialSceneLoaded) kernel.EnterScene(_model);
    }

    public void UnloadTutorialScene()
    {
        if (IsTutorialSceneLoaded) kernel.RemoveAditiveScene(_model);
        else Log.Warn($"{SCENE_NAME_TUTORIAL} scene not loaded yet.");
    }

    static void Install(ContainerBuilder builder)
    {
        builder.RegisterModule<GameplayModuleInstaller>();
        builder.RegisterType<OwnStage>().As<IStageSelectorService>();
        builder.RegisterType<RankingLeft>().As<IUILeaderboardService>();
    }

    static void Build(Scene scene)
    {
        GameplayScene.Furnish(scene);
        scene.Add(new Node("Marks") { new TutorialMarks() });

        var enter = GameplayScene.EnterTasks();
        scene.Add(SceneController.Template(GameplayScene.Controller,
            enter: [new TaskTutorialStartSim(), .. enter, new TaskTutorialSendEventSceneLoaded().After(enter)],
            exit: GameplayScene.ExitTasks(SCENE_NAME_TUTORIAL, new TaskTutorialExitSim())));
    }

    sealed class OwnStage : IStageSelectorService
    {
        public string GetAvailableStageId() => SimContent.TutorialStage;
    }

    /// <summary>Tells the tutorial that the player goes on from the ranking. The ranking stays until the tutorial has covered it.</summary>
    sealed class RankingLeft(IGameplayTutorialService tutorial) : IUILeaderboardService
    {
        public void BackToMain() => tutorial.SendEvent(IGameplayTutorialService.RankingLeft);
    }
}

/// <summary>Starts the first match. The player hasn't chosen a name yet, so the hero's name is used.</summary>
sealed class TaskTutorialStartSim : Task
{
    [Inject] readonly SimWrapper _sim = null!;
    [Inject] readonly MultiplayerClientService _client = null!;
    [Inject] readonly Texts _texts = null!;

    protected override void DoStart()
    {
        _sim.StartSim(new(Seed: 0, eGameModeType.TUTORIAL, IsLocal: true) { PlayerName = _texts.Get(_client.Hero.HeroId + "_NAME") });
        Complete();
    }
}

sealed class TaskTutorialExitSim() : TaskWith<SimWrapper>(sim => sim.FinishSim(disconnect: true));

sealed class TaskTutorialSendEventSceneLoaded()
    : TaskWith<IGameplayTutorialService>(tutorial => tutorial.SendEvent(IGameplayTutorialService.SceneLoaded));
