using Autofac;
using Gorvash.Client;
using Gorvash.Client.Kernel;
using static Gorvash.Menus.eTutorial;

namespace Gorvash.Menus;

/// <summary>Starts tutorials when they are due, one at a time, and passes all events that scripts can wait for to their graph.</summary>
sealed class GorvashTutorialsService(
    Scene scene,
    GorvashTutorialProgressService progress,
    UIEventsEmitter events,
    IMessageBus bus,
    UserModel user,
    GameSettings settings,
    OnboardingService onboarding,
    Lazy<DialogFromFileSystem> scripts,
    Lazy<TutorialMomentService> moment,
    Lazy<MainMenuVisibilityService> visibility,
    Lazy<MainMenuController> lobby) : ILobbyProgress, IDisposable
{
    static readonly eTutorial[] AtStart = [TUTORIAL_GAMEPLAY];
    static readonly eTutorial[] AfterMenuClose =
    [
        TUTORIAL_LEVEL_UP, TUTORIAL_NEW_CHARACTER, TUTORIAL_SKILL_TREE, TUTORIAL_SHOP, TUTORIAL_ELO_REWARDS, TUTORIAL_ESENCE,
    ];
    static readonly eTutorial[] AfterMenuOpens = [TUTORIAL_HERO_ROAD, TUTORIAL_GORVASH_PASS];
    static readonly eTutorial[] AfterOnboardingFinish = [TUTORIAL_MAIN_MENU_02];

    readonly HashSet<eTutorialLock> _locks = [];
    TutorialController[] _controllers = [];
    Fsm? _graph;
    bool _isEnabled;

    /// <summary>True if the running tutorial has started by itself in the lobby, and not on a screen that the player opened.</summary>
    bool _cameByItself;

    /// <summary>True while the search for a due tutorial is postponed because of some trouble. It is repeated after a second.</summary>
    bool _isPutOff;

    /// <summary>The running tutorial. Null if there is none.</summary>
    public TutorialController? ActiveTutorial { get; private set; }

    public bool IsAnyTutorialRunning => ActiveTutorial is not null;

    public bool IsGameplayTutorialRunning => ActiveTutorial?.Tutorial == TUTORIAL_GAMEPLAY;

    public bool IsTutorialDisabledInEditor => settings.TUTORIAL_DISABLED;

    public bool HasCompletedOnboarding => onboarding.HasCompletedOnboarding;

    public bool IsAnyWaitingInLobby =>
        _controllers.OfType<LobbyTutorial>().Any(each => !progress.IsCompleted(each.Id) && !each.ShouldBeCompleted && each.IsDue);

    /// <summary>Lets tutorials start by themselves from now on.</summary>
    public void Enable()
    {
        if (_isEnabled || settings.TUTORIAL_DISABLED) return;

        _isEnabled = true;
        var found = TutorialController.Kinds.Select(kind => (TutorialController)scene.Scope.Resolve(kind));
        _controllers = [.. found.OrderBy(each => each.Tutorial)];
        events.MenuOpened += TryStartTutorialAfterMenuOpens;
        events.MenuClosed += TryStartTutorialAfterMenuClose;
        events.Emitted += OnGameplayEventTriggered;
        bus.Subscribe<RewardMenuClosedEvent>(TryStartTutorialAfterRewardMenuClose);
        bus.Subscribe<MatchRewardsGoneEvent>(OnMatchRewardsGone);
    }

    public bool TryStartAnyTutorial() => TryStartTutorial(AtStart);

    public bool TryStartTutorialAfterOnboardingFinish() => TryStartTutorial(AfterOnboardingFinish);

    /// <summary>Starts the first of these tutorials that is due. Returns false if none has started.</summary>
    public bool TryStartTutorial(params eTutorial[] candidates)
    {
        if (!_isEnabled || IsAnyTutorialRunning) return false;

        foreach (var controller in _controllers)
            if (!progress.IsCompleted(controller.Id) && controller.ShouldBeCompleted) OnTutorialFinished(controller);

        var due = candidates.Select(ControllerOf).OfType<TutorialController>()
            .FirstOrDefault(each => !progress.IsCompleted(each.Id) && each.ShouldStart);
        return due is not null && StartTutorial(due);
    }

    public void FinishTutorial()
    {
        if (ActiveTutorial is not { } finished) return;

        Log.Info("#Tutorial# Finishing tutorial " + finished.Id);
        if (_cameByItself) moment.Value.OnTourFinished();
        StopTutorial();
        OnTutorialFinished(finished);
    }

    /// <summary>Stops the running tutorial. Its graph runs on until the next picture, so that it can start another tutorial.</summary>
    public void StopTutorial()
    {
        if (_graph is not { } graph) return;

        graph.Node.After(0, () =>
        {
            graph.Dispose();
            graph.Node.Destroy();
        });
        SetCurrent(null, null);
    }

    /// <summary>Also returns true for an id without a tutorial, so that nothing stays locked because of it.</summary>
    public bool IsTutorialCompleted(string id) => progress.IsCompleted(id) || !Array.Exists(_controllers, each => each.Id == id);

    public bool IsLockedByTutorial(eTutorialLock tutorialLock) => _locks.Contains(tutorialLock);

    public void EnableTutorialLock(eTutorialLock tutorialLock, bool isEnabled)
    {
        if (isEnabled) _locks.Add(tutorialLock);
        else _locks.Remove(tutorialLock);
        lobby.Value.Refresh();
    }

    public void Dispose()
    {
        events.MenuOpened -= TryStartTutorialAfterMenuOpens;
        events.MenuClosed -= TryStartTutorialAfterMenuClose;
        events.Emitted -= OnGameplayEventTriggered;
        if (_isEnabled)
        {
            bus.UnSubscribe<RewardMenuClosedEvent>(TryStartTutorialAfterRewardMenuClose);
            bus.UnSubscribe<MatchRewardsGoneEvent>(OnMatchRewardsGone);
        }
        SetCurrent(null, null);
    }

    TutorialController? ControllerOf(eTutorial tutorial) => Array.Find(_controllers, each => each.Tutorial == tutorial);

    bool StartTutorial(TutorialController controller)
    {
        Log.Info($"#Tutorial# Tutorial {controller.Id} started.");
        _cameByItself = controller is LobbyTutorial && moment.Value.IsInLobby;
        var graph = new Fsm(controller.Graph) { IsManualUpdate = false };
        scene.Add(new Node(controller.Id) { graph });
        SetCurrent(controller, graph);
        graph.OnFailure = error => GiveUp(controller, error);
        try
        {
            graph.Initialize();
        }
        catch (Exception error)
        {
            GiveUp(controller, error);
            return false;
        }

        graph.Enable();
        return IsAnyTutorialRunning;
    }

    /// <summary>Ends a failed tutorial and marks it as completed, so that it can't block the player, even after a restart.</summary>
    void GiveUp(TutorialController broken, Exception error)
    {
        Log.Error($"#Tutorial# {broken.Id} failed, and was given up", error);
        if (ActiveTutorial == broken) FinishTutorial();
        if (IsAnyTutorialRunning) return;

        scripts.Value.Release();
        broken.OnGivenUp();
    }

    void SetCurrent(TutorialController? controller, Fsm? graph)
    {
        ActiveTutorial = controller;
        _graph = graph;
        user.IsTutorialRunning = controller is not null;
        user.CurrentTutorialId = controller?.Id;
    }

    void OnTutorialFinished(TutorialController controller)
    {
        progress.Complete(controller.Id);

        // At the start of the game, the lobby doesn't have its services yet.
        if (lobby.Value.IsVisible) lobby.Value.Refresh();
    }

    void TryStartTutorialAfterMenuOpens() => TryStartTutorial(AfterMenuOpens);

    /// <summary>Waits for the next picture, since some screens close only to open another one.</summary>
    void TryStartTutorialAfterMenuClose() => scene.Root.After(0, TryStartTutorialInLobby);

    /// <summary>Starts a due tutorial. Those that unlock a button of the lobby come first.</summary>
    void TryStartTutorialInLobby()
    {
        if (moment.Value.IsInTrouble) PutOff();
        else TryStartTutorial([.. AfterMenuClose.OrderByDescending(tutorial => visibility.Value.IsAwaited($"{tutorial}"))]);
    }

    void PutOff()
    {
        if (_isPutOff) return;

        _isPutOff = true;
        scene.Root.After(1, () =>
        {
            _isPutOff = false;
            TryStartTutorialInLobby();
        });
    }

    void TryStartTutorialAfterRewardMenuClose(RewardMenuClosedEvent closed) => TryStartTutorialAfterMenuClose();

    void OnMatchRewardsGone(MatchRewardsGoneEvent gone) => TryStartTutorialAfterOnboardingFinish();

    void OnGameplayEventTriggered(string name) => _graph?.SendEvent(name);
}
