using Gorvash.Engine;

namespace Gorvash.Client.Kernel;

/// <summary>Goes back to the boot scene, after any change that is under way.</summary>
sealed class TaskEnterInitialScene : Task
{
    [Inject] readonly Kernel _kernel = null!;

    protected override void DoStart() => StartRoutine(Enter());

    IEnumerator<Wait> Enter()
    {
        while (_kernel.ChangingMainScene) yield return Wait.Frame;
        _kernel.EnterScene(_kernel.Settings.InitialSceneId);
        while (_kernel.ChangingMainScene) yield return Wait.Frame;
        Complete();
    }
}

/// <summary>Enters a scene, by name if there is one, otherwise by id. Completes without waiting for the scene.</summary>
sealed class TaskEnterScene(int sceneId = 0, string sceneName = "") : Task
{
    [Inject] readonly Kernel _kernel = null!;

    protected override void DoStart()
    {
        if (sceneName == "") _kernel.EnterScene(sceneId);
        else if (_kernel.Settings.GetSceneByName(sceneName) is { } scene) _kernel.EnterScene(scene);
        else Log.Error($"The scene doesn't exist, name: {sceneName}");
        Complete();
    }
}

/// <summary>Unloads a scene, usually the task's own, and frees its memory.</summary>
public sealed class TaskUnloadScene(string sceneName) : Task
{
    protected override void DoStart()
    {
        if (Tree.FindScene(sceneName) is { } scene) Tree.StartRoutine(Unload(scene));
        else Complete();
    }

    /// <summary>Run it on the tree: this task may be destroyed together with the scene.</summary>
    IEnumerator<Wait> Unload(Scene scene)
    {
        yield return Wait.Frame;
        scene.Unload();
        Complete();
        yield return Wait.Frame;
        Kernel.CollectGarbage();
    }
}
