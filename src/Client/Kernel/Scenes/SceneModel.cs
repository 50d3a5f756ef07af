using Autofac;
using Gorvash.Engine;

namespace Gorvash.Client.Kernel;

/// <summary>A scene that the kernel can enter: its name, how it is built and how it is loaded.</summary>
public sealed class SceneModel(int id, string sceneName, Action<Scene> build)
{
    public enum LOAD_TYPE { SYNC, ADDITIVE_SYNC, ASYNC, ADDITIVE_ASYNC }

    public int Id => id;

    public string SceneName => sceneName;

    public Action<Scene> Build => build;

    /// <summary>Binds the services that live as long as the scene. They are started once it is built, and ticked from then on.</summary>
    public Action<ContainerBuilder>? Install { get; init; }

    /// <summary>The node that carries the scene's `SceneController`; empty when it has none.</summary>
    public string SceneControllerName { get; init; } = "";

    public LOAD_TYPE LoadType { get; init; } = LOAD_TYPE.ASYNC;

    /// <summary>From 0 to 1 while the scene is loaded.</summary>
    public float LoadProgress { get; set; }

    public bool IsAdditive => LoadType is LOAD_TYPE.ADDITIVE_SYNC or LOAD_TYPE.ADDITIVE_ASYNC;

    public bool IsAsync => LoadType is LOAD_TYPE.ASYNC or LOAD_TYPE.ADDITIVE_ASYNC;

    /// <summary>Returns the scene's controller, or null if the scene isn't loaded or has no active one.</summary>
    public SceneController? FindController(NodeTree tree) =>
        tree.FindScene(SceneName)?.Root.FindDescendant(SceneControllerName) is { ActiveInTree: true } node
            ? node.Get<SceneController>()
            : null;
}

static class SceneLoad
{
    /// <summary>Builds a scene within one picture. An asynchronous load leaves a picture before and after to a loading screen.</summary>
    public static IEnumerator<Wait> LoadScene(NodeTree tree, SceneModel scene)
    {
        scene.LoadProgress = 0;
        if (scene.IsAsync) yield return Wait.Frame;

        var loaded = tree.LoadScene(scene.SceneName, scene.IsAdditive ? SceneMode.Additive : SceneMode.Single, scene.Install, scene.Build);
        if (scene.Install is not null) loaded.Add(new Node("Services") { new ServiceRunner() });
        scene.LoadProgress = 1;
        if (scene.IsAsync) yield return Wait.Frame;
    }
}

/// <summary>A screen that covers a scene change. The kernel shows and hides it.</summary>
public interface ILoadingScreen
{
    bool IsVisible { get; }

    float Progress { set; }

    /// <summary>Shows the screen. Has to call the kernel's `MarksLoadingScreenAsShown` once it covers everything.</summary>
    void Show();

    void Hide();
}
