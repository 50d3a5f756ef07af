using Gorvash.Engine;

namespace Gorvash.Client.Kernel;

static class SceneLoad
{
    /// A scene is built in one go. One that loads asynchronously leaves a picture before and after that to a loading screen.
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
