using Autofac;
using Gorvash.Client;
using Gorvash.Client.Kernel;

namespace Gorvash.Menus;

/// <summary>The scene in which the player spends all the time between boot and restart. A match's scene is added to it.</summary>
public sealed class LobbyScene : ISample
{
    public static readonly LobbyScene Instance = new();

    /// <summary>It needs a player who is signed in, and so is no sample to be found.</summary>
    LobbyScene() { }

    public string Name => "Lobby";

    /// <summary>None while the game boots.</summary>
    public static GorvashUISystem? MenusOf(NodeTree tree) => tree.FindScene(Instance.Name)?.Scope.Resolve<GorvashUISystem>();

    public void Install(ContainerBuilder builder) => builder.RegisterModule<MenusModule>();

    public void Build(Scene scene)
    {
        scene.Scope.Resolve<GorvashUISystem>().SetMainMenu(scene.Scope.Resolve<MainMenuController>().Menu);
        scene.Add(SceneController.Template(IScreens.FirstSceneController, enter: EnterTasks()));
    }

    /// <summary>The lobby arrives behind the splash while that leaves.</summary>
    static Task[] EnterTasks()
    {
        var tutorial = new TaskTryStartTutorial();
        return [new TaskStartGame(), tutorial, new TaskShowMainMenu().After(tutorial), new TaskHideSplashScreen()];
    }
}

/// <summary>A new player goes into a first match before seeing any lobby.</summary>
sealed class TaskTryStartTutorial : Task
{
    [Inject] readonly GorvashTutorialsService _tutorials = null!;

    protected override void DoStart()
    {
        _tutorials.Enable();
        var hasStarted = _tutorials.TryStartAnyTutorial();
        Log.Info($" ---- TaskTryStartTutorial {hasStarted}, {_tutorials.ActiveTutorial?.Id ?? "Unknown"}");
        Complete();
    }
}

sealed class TaskShowMainMenu : Task
{
    [Inject] readonly GorvashUISystem _uiSystem = null!;
    [Inject] readonly IGorvashMusicService _music = null!;
    [Inject] readonly GorvashTutorialsService _tutorials = null!;
    [Inject] readonly MainMenuController _lobby = null!;

    protected override void DoStart()
    {
        if (_tutorials.IsGameplayTutorialRunning)
        {
            // It comes when the name's screen goes, and has to be ready for that.
            _lobby.SubscribeToEvents();
            _lobby.Refresh();
            Complete();
            return;
        }

        _uiSystem.ShowMainMenu(Complete);
        _music.SetMusicContext("MAIN_MENU");
    }
}
