using Gorvash.Engine;

namespace Gorvash.Client.Kernel;

/// <summary>The client's root component, in the tree's main scene. Runs the boot's task list. Only this class changes scenes.</summary>
public sealed class Kernel(KernelSettings settings, TaskManager tasks) : Component
{
    [Inject(Optional = true)] readonly IMessageBus? _bus = null;

    readonly List<SceneModel> _additiveScenes = [];
    Routine? _boot;
    Routine? _change;
    int _changes;
    ILoadingScreen? _cover;
    bool _loadingScreenShown;

    public KernelSettings Settings => settings;

    /// <summary>The boot list.</summary>
    public TaskManager Tasks => tasks;

    /// <summary>The main scene that is shown or being entered.</summary>
    public SceneModel? CurrentScene { get; private set; }

    public SceneModel? PreviousScene { get; private set; }

    /// <summary>The additive scenes that have been entered, in that order.</summary>
    public IReadOnlyList<SceneModel> AdditiveScenes => _additiveScenes;

    public bool ChangingMainScene { get; private set; }

    /// <summary>True while a scene change is still loading. Another change is refused during that time.</summary>
    public bool EnterMainSceneLocked { get; private set; }

    public void Initialize()
    {
        CurrentScene = settings.GetSceneByName(Tree.ActiveScene.Name);
        if (CurrentScene is null) Log.Warn("The initial scene isn't defined in KernelSettings. Add it to fix the error.");
        StartTasks();
    }

    public void StartTasks()
    {
        Log.Info("#Kernel# Kernel initialized. Start tasks can now be started.");
        _boot?.Stop();
        _boot = StartRoutine(Boot());
    }

    /// <summary>Stops the boot, the current scene's tasks, and a scene change, which might otherwise wait for them forever.</summary>
    public void StopTasks()
    {
        _boot?.Stop();
        AbortChange();
        Uncover();
        tasks.StopTasks();
        CurrentScene?.FindController(Tree)?.StopTasks();
    }

    public void EnterScene(int sceneId, ILoadingScreen? loadingScreen = null)
    {
        if (settings.GetSceneById(sceneId) is { } scene) EnterScene(scene, loadingScreen);
        else Log.Error($"The scene doesn't exist, id: {sceneId}");
    }

    public void EnterScene(SceneModel newScene, ILoadingScreen? loadingScreen = null)
    {
        if (newScene.IsAdditive && newScene.SceneControllerName != "")
        {
            StartRoutine(EnterAdditive(newScene), ReportFailure);
        }
        else if (EnterMainSceneLocked)
        {
            Log.Error("EnterScene ignored, already changing scene");
        }
        else
        {
            AbortChange();
            var number = _changes;
            var routine = StartRoutine(ChangeMainScene(newScene, loadingScreen, number), ReportFailure);
            if (number == _changes) _change = routine;
        }

        void ReportFailure(Exception error) => _bus?.Notify(new LoadingFailedEvent(newScene.SceneName, error));
    }

    /// <summary>Enters the previous scene again, even during a scene change.</summary>
    public void RestartScene()
    {
        AbortChange();
        if (PreviousScene is null) Log.Error("#Kernel# There is no previous scene to restart. Enter one first.");
        else EnterScene(PreviousScene);
    }

    /// <summary>Runs the scene's exit tasks, which have to unload it.</summary>
    public void RemoveAditiveScene(SceneModel sceneModel)
    {
        sceneModel.FindController(Tree)?.Exit();
        _additiveScenes.Remove(sceneModel);
    }

    public void MarksLoadingScreenAsShown() => _loadingScreenShown = true;

    IEnumerator<Wait> Boot()
    {
        Log.Info("#Kernel# Starting kernel initial tasks.");
        tasks.StartTasks();
        while (!tasks.BootCompleted) yield return Wait.Frame;

        try
        {
            var controller = CurrentScene?.FindController(Tree) ?? throw new InvalidOperationException("It has no scene controller.");
            controller.Enter();
        }
        catch (Exception error)
        {
            Log.Warn($"Unable to enter current scene from kernel: {error}");
        }
    }

    IEnumerator<Wait> EnterAdditive(SceneModel scene)
    {
        yield return Wait.For(SceneLoad.LoadScene(Tree, scene));
        if (scene.FindController(Tree) is { } controller) controller.Enter();
        else Log.Error($"#Kernel# The scene {scene.SceneName} has no controller on a node '{scene.SceneControllerName}'. Add one.");
        _additiveScenes.Add(scene);
    }

    IEnumerator<Wait> ChangeMainScene(SceneModel scene, ILoadingScreen? loadingScreen, int number)
    {
        ChangingMainScene = EnterMainSceneLocked = true;
        (PreviousScene, CurrentScene) = (CurrentScene, scene);
        PreviousScene?.LoadProgress = 0;
        _cover = loadingScreen ?? _cover;
        try
        {
            if (loadingScreen is { IsVisible: false })
            {
                loadingScreen.Show();
                while (!_loadingScreenShown) yield return Wait.Frame;
            }

            yield return Wait.For(Leave(PreviousScene));
            if (Tree.FindScene(scene.SceneName) is null) yield return Wait.For(Load(scene, loadingScreen));
            if (number != _changes) yield break;
            EnterMainSceneLocked = false;

            // The boot scene is entered by the boot, once its list is done.
            if (scene.Id != settings.InitialSceneId && scene.FindController(Tree) is { } controller)
                yield return Wait.For(controller.EnterAndWait());
            if (number == _changes) Uncover();
        }
        finally
        {
            // This also runs if the scene couldn't be built, so that the kernel can still enter another one.
            if (number == _changes) EndChange();
        }
    }

    IEnumerator<Wait> Leave(SceneModel? scene)
    {
        if (scene?.FindController(Tree) is { } controller) yield return Wait.For(controller.ExitAndWait());
        while (_additiveScenes.Count > 0) RemoveAditiveScene(_additiveScenes[^1]);
        CollectGarbage();
    }

    /// <summary>Collects garbage only if that is worth it. A full collection takes 0.1 seconds, and most scenes leave little.</summary>
    internal static void CollectGarbage() => GC.Collect(GC.MaxGeneration, GCCollectionMode.Optimized, blocking: false);

    IEnumerator<Wait> Load(SceneModel scene, ILoadingScreen? loadingScreen)
    {
        using var load = SceneLoad.LoadScene(Tree, scene);
        while (load.MoveNext())
        {
            loadingScreen?.Progress = scene.LoadProgress;
            yield return load.Current;
        }
        loadingScreen?.Progress = 1;
    }

    /// <summary>
    /// Stops the running scene change, and increases `_changes`. By that number, a scene change notices that another one has replaced it,
    /// perhaps from its own enter tasks.
    /// </summary>
    void AbortChange()
    {
        _changes++;
        _change?.Stop();
        EndChange();
    }

    /// <summary>Hides the last loading screen, even if it belongs to a scene change that has failed or was replaced.</summary>
    void Uncover()
    {
        _cover?.Hide();
        _cover = null;
    }

    void EndChange()
    {
        _loadingScreenShown = ChangingMainScene = EnterMainSceneLocked = false;
        CurrentScene?.LoadProgress = 0;
    }
}
