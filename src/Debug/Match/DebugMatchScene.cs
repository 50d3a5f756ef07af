using Autofac;

namespace Gorvash.Debug;

/// <summary>The scene in place of the lobby. It starts real matches through the relay, without the account's progress.</summary>
sealed class DebugMatchScene : ISample
{
    public static readonly DebugMatchScene Instance = new();

    /// <summary>Private, so that the scene isn't listed among the samples: it needs a session.</summary>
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

/// <summary>Switches off what a debug match must not do.</summary>
sealed class DebugGameModuleInstaller : Module
{
    /// <summary>Registers no match machines. So no result is reported, no trophies are counted, and no summaries follow.</summary>
    protected override void Load(ContainerBuilder builder) => builder.RegisterInstance<IMatchMachine[]>([]);
}

/// <summary>
/// Runs after the login, in place of the task that starts the game's features.
/// There is no season, party, chat or tutorial, because a match needs only the game data.
/// </summary>
sealed class TaskInitializeDebugGame() : TaskWith<GorvashGameStaticModel>(_ => MatchFingerprint.Prepare());
