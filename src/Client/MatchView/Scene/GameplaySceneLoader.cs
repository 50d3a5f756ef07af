using Gorvash.Client.Kernel;
using Gorvash.Engine;

namespace Gorvash.Client.MatchView;

public interface IGameplaySceneLoader
{
    bool IsGameplaySceneLoaded { get; }

    void LoadGameplayScene();

    /// Runs the scene's exit tasks, the last of which unloads it. False if it was not loaded.
    bool UnloadGameplayScene();
}

public sealed class GameplaySceneLoader(Kernel.Kernel kernel) : IGameplaySceneLoader
{
    readonly SceneModel _scene = GameplayScene.Model();

    public bool IsGameplaySceneLoaded => kernel.Tree.FindScene(_scene.SceneName) is not null;

    public void LoadGameplayScene() => kernel.EnterScene(_scene);

    public bool UnloadGameplayScene()
    {
        var wasLoaded = IsGameplaySceneLoaded;
        if (wasLoaded) kernel.RemoveAditiveScene(_scene);
        else Log.Warn($"{_scene.SceneName} scene not loaded yet. Returning false.");
        return wasLoaded;
    }
}
