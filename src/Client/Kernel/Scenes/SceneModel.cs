using Autofac;
using Gorvash.Engine;

namespace Gorvash.Client.Kernel;

/// A scene that the kernel can enter: its name, how it is built and how it is loaded.
public sealed class SceneModel(int id, string sceneName, Action<Scene> build)
{
    public enum LOAD_TYPE { SYNC, ADDITIVE_SYNC, ASYNC, ADDITIVE_ASYNC }

    public int Id => id;

    public string SceneName => sceneName;

    public Action<Scene> Build => build;

    /// Binds the services that live as long as the scene. They are started once it is built, and ticked from then on.
    public Action<ContainerBuilder>? Install { get; init; }

    /// The node that carries the scene's `SceneController`; empty when it has none.
    public string SceneControllerName { get; init; } = "";

    public LOAD_TYPE LoadType { get; init; } = LOAD_TYPE.ASYNC;

    /// From 0 to 1 while the scene is loaded.
    public float LoadProgress { get; set; }

    public bool IsAdditive => LoadType is LOAD_TYPE.ADDITIVE_SYNC or LOAD_TYPE.ADDITIVE_ASYNC;

    public bool IsAsync => LoadType is LOAD_TYPE.ASYNC or LOAD_TYPE.ADDITIVE_ASYNC;

    /// None unless the scene is loaded.
    public SceneController? FindController(NodeTree tree) =>
        tree.FindScene(SceneName)?.Root.FindDescendant(SceneControllerName) is { ActiveInTree: true } node
            ? node.Get<SceneController>()
            : null;
}
