using Autofac;
using Gorvash.Client;
using Gorvash.Client.Kernel;

namespace Gorvash.Menus;

/// <summary>The scene in which the player spends all the time between boot and restart. A match's scene is added to it.</summary>
public sealed class LobbyScene : ISample
{
    public static readonly LobbyScene Instance = new();

    /// <summary>Private, because all samples with a public constructor are listed, and this scene needs a signed-in player.</summary>
    LobbyScene() { }

    public string Name => "Lobby";

    /// <summary>Returns the stack of menus, or null while the game boots.</summary>
    public static GorvashUISystem? MenusOf(NodeTree tree) => tree.FindScene(Instance.Name)?.Scope.Resolve<GorvashUISystem>();

    /// <summary>
    /// Collects what the largest screens show, one screen in each picture, and throws it away. The code for that is slow when it first runs,
    /// and would otherwise delay the opening of the screen.
    /// </summary>
    public static IEnumerator<Wait> RehearseModels(NodeTree tree)
    {
        Action<ILifetimeScope>[] screens =
        [
            services => services.Resolve<SeasonPassMenuUIService>().GetSeasonPassModel(),
            services => services.Resolve<CodexUIService>().GetCodexMenuUIModel(),
            services => services.Resolve<EloRewardsUIService>().GetEloRewardsMenuUIModel(),
        ];
        foreach (var collect in screens)
        {
            yield return Wait.Until(() => MenusOf(tree) is { ScreenOnTop: not null, IsAnyMenuMoving: false });
            collect(tree.FindScene(Instance.Name)!.Scope);
            yield return Wait.Frame;
        }
    }

    public void Install(ContainerBuilder builder) => builder.RegisterModule<MenusModule>();

    public void Build(Scene scene)
    {
        scene.Scope.Resolve<GorvashUISystem>().SetMainMenu(scene.Scope.Resolve<MainMenuController>().Menu);
        scene.Add(SceneController.Template(IScreens.FirstSceneController, enter: EnterTasks()));
    }

    /// <summary>Returns the tasks that run when the scene opens. The lobby appears behind the splash while that fades out.</summary>
    static Task[] EnterTasks()
    {
        var tutorial = new TaskTryStartTutorial();
        return [new TaskStartGame(), tutorial, new TaskShowMainMenu().After(tutorial), new TaskHideSplashScreen()];
    }
}

/// <summary>Starts the tutorial that is due, if any. A new player's first match starts here, before the lobby is ever shown.</summary>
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
            // The lobby appears later, when the screen that asks for the player's name closes, and must be up to date by then.
            _lobby.SubscribeToEvents();
            _lobby.Refresh();
            Complete();
            return;
        }

        _uiSystem.ShowMainMenu(Complete);
        _music.SetMusicContext(MusicContexts.MainMenu);
    }
}
