namespace Gorvash.Shell;

/// <summary>A component on the tutorial's node that can keep the tutorial from starting.</summary>
interface ITutorialCondition
{
    bool CanEnableTutorial { get; }
}

/// <summary>
/// The template shell's kind of tutorial, which the game doesn't use: the graph on its node starts at the earliest step that is
/// still to be done, and the server keeps its progress as a level.
/// </summary>
sealed class ResumableTutorial(string tutorialId) : Component
{
    public const int COMPLETED_PROGRESS_LEVEL = 100000;

    [Inject] readonly UserModel _user = null!;
    [Inject] readonly IGameDynamicModel _player = null!;
    [Inject] readonly CallFactory _calls = null!;
    [Inject] readonly IAnalyticsProvider _analytics = null!;
    [Inject] readonly GameSettings _settings = null!;
    [Inject] readonly UIStage _stage = null!;

    public Action? FinishCallback { get; set; }

    public bool IsPlaying { get; private set; }

    public string ProgressId => "tutorial_" + tutorialId;

    /// <summary>-1 before the first step.</summary>
    public int ProgressLevel => LevelOf(ProgressId);

    public bool IsTutorialCompleted => ProgressLevel == COMPLETED_PROGRESS_LEVEL;

    public bool CanBeEnabled => Node.Get<Fsm>() is not null
        && !_settings.TUTORIAL_DISABLED
        && Node.Get<ITutorialCondition>() is not { CanEnableTutorial: false }
        && !IsTutorialCompleted;

    /// <summary>The id of the record with the last step that was reported to analytics.</summary>
    string TrackingProgressId => "tutorial_track_" + tutorialId;

    Fsm Graph => Node.Require<Fsm>();

    public void Enable()
    {
        if (IsPlaying) return;

        Graph.Initialize();
        if (StateToResumeAt() is not { } state)
        {
            if (SetProgress(COMPLETED_PROGRESS_LEVEL)) ReportCompletion();
            FinishCallback?.Invoke();
            return;
        }

        IsPlaying = true;
        _user.IsTutorialRunning = true;
        _user.CurrentTutorialId = tutorialId;
        Graph.EnableAt(state);
    }

    /// <summary>
    /// Sends the tutorial's new level to the server. Returns false if the level has already been reached.
    /// The local record changes with the answer.
    /// </summary>
    public bool SetProgress(int level)
    {
        var isNews = !IsTutorialCompleted && (level == COMPLETED_PROGRESS_LEVEL || level > ProgressLevel);
        if (isNews) Store(ProgressId, level);
        return isNews;
    }

    /// <summary>Reports a step to analytics, and any steps before it that weren't reported yet.</summary>
    public void SetTrackingProgress(int step)
    {
        var tracked = LevelOf(TrackingProgressId);
        if (tracked >= step) return;

        for (var next = tracked + 1; next <= step; next++)
            _analytics.SendEvent(new DesignEvent($"{next}", Categories: ["Tutorial", tutorialId], Value: 0));
        Store(TrackingProgressId, step);
    }

    /// <summary>Skips all steps from the earliest that is due. Then finishes the tutorial, if its graph has a `FinishTutorial`.</summary>
    public void SkipTutorial()
    {
        Graph.Initialize();
        var actions = Graph.States.SelectMany(state => state.Actions).ToList();
        var steps = actions.OfType<ResumableTutorialStep>().ToList();
        var earliest = steps.Where(step => step.ShouldResume).Min(step => (int?)step.TutorialStep);

        foreach (var step in steps.Where(step => step.TutorialStep >= earliest)) step.SkipTutorialStep();
        if (actions.OfType<FinishTutorial>().Any()) Finish();
    }

    /// <summary>Ends the tutorial, and reports it as completed. Its level doesn't change.</summary>
    public void Finish()
    {
        Disable();
        ReportCompletion();
        FinishCallback?.Invoke();
    }

    /// <summary>Stops the tutorial. Everything that it had blocked can be pressed again.</summary>
    public void Disable()
    {
        if (IsPlaying) _stage.Filter.Unfilter();
        IsPlaying = false;
        Node.Get<Fsm>()?.Disable();
        if (_user.CurrentTutorialId != tutorialId) return;

        _user.IsTutorialRunning = false;
        _user.CurrentTutorialId = null;
    }

    /// <summary>
    /// Returns the name of the state to start at, or null.
    /// A state is better than the best so far if all its actions are steps that are due and earlier. An empty state always is.
    /// </summary>
    string? StateToResumeAt()
    {
        string? best = null;
        int? bestStep = null;
        foreach (var state in Graph.States)
        {
            if (!state.Actions.All(IsDueEarlier)) continue;

            best = state.Name;
            bestStep = (state.Actions.LastOrDefault() as ResumableTutorialStep)?.TutorialStep;
        }
        return best;

        bool IsDueEarlier(FsmStateAction action) =>
            action is ResumableTutorialStep { ShouldResume: true } step && (bestStep is null || step.TutorialStep < bestStep);
    }

    int LevelOf(string id) => _player.Progress.GetValueOrDefault(id)?.CurrentLevel ?? -1;

    void Store(string id, int level) => _calls.Send<CallProgressSet>(call =>
    {
        call.IsQuiet = true;
        call.Chapter = id;
        call.CurrentLevel = level;
    });

    void ReportCompletion() => _analytics.SendEvent(new TutorialCompletionEvent(tutorialId));
}

/// <summary>Runs a tutorial. The tasks after it wait until the tutorial is over.</summary>
sealed class TaskInitTutorial(ResumableTutorial tutorial) : Task
{
    public void StopTutorial() => tutorial.Disable();

    protected override void DoStart()
    {
        if (!tutorial.CanBeEnabled)
        {
            Complete();
            return;
        }

        tutorial.FinishCallback = Complete;
        tutorial.Enable();
    }
}

sealed class TaskStopAllTutorials : Task
{
    protected override void DoStart()
    {
        foreach (var task in Tree.Scenes.SelectMany(scene => scene.Root.GetAllInChildren<TaskInitTutorial>())) task.StopTutorial();
        Complete();
    }
}
