using Gorvash.Client.Kernel;
using Gorvash.Client.Online;
using Gorvash.Engine;

namespace Gorvash.MatchView;

public sealed class GameplaySceneLoader(Kernel kernel) : IGameplaySceneLoader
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
