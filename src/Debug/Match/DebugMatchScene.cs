using Autofac;

namespace Gorvash.Debug;

/// <summary>Stands where the lobby would: a real match through the relay, with any heroes, and without the account's progress.</summary>
sealed class DebugMatchScene : ISample
{
    public static readonly DebugMatchScene Instance = new();

    /// <summary>It needs a session, and so is no sample to be found.</summary>
    DebugMatchScene() { }

    public string Name => "DebugMatch";

    public void Install(ContainerBuilder builder) =>
        builder.RegisterTypes(typeof(DebugRoom), typeof(DebugSimStarterService), typeof(UIConnect), typeof(UIRoom)).SingleInstance();

    public void Build(Scene scene)
    {
        scene.Add(new Node("DebugStartPanel") { new DebugStartPanel() });
        scene.Add(SceneController.Template(IScreens.FirstSceneController, enter: [new TaskHideSplashScreen()]));
    }
}

/// <summary>What the debug game mode takes out of the game.</summary>
sealed class DebugGameModuleInstaller : Module
{
    /// <summary>Nobody reports a match's result, counts its trophies or leads on to the summaries.</summary>
    protected override void Load(ContainerBuilder builder) => builder.RegisterInstance<IMatchMachine[]>([]);
}

/// <summary>In place of starting the game's features: no season, party, chat or tutorial runs. A match needs only the game data.</summary>
sealed class TaskInitializeDebugGame() : TaskWith<GorvashGameStaticModel>(_ => MatchFingerprint.Prepare());
