using Gorvash.Client;
using Gorvash.Client.Kernel;
using Gorvash.Engine;

namespace Gorvash.MatchView;

sealed class GameplaySceneLoader(Kernel kernel, IMessageBus? bus = null) : IGameplaySceneLoader
{
    readonly SceneModel _scene = GameplayScene.Model();

    public bool IsGameplaySceneLoaded => kernel.Tree.FindScene(_scene.SceneName) is not null;

    public void LoadGameplayScene()
    {
        if (IsGameplaySceneLoaded) return;

        kernel.EnterScene(_scene);
        bus?.Notify(new OnGameplaySceneLoaded());
    }

    public bool UnloadGameplayScene()
    {
        if (!IsGameplaySceneLoaded)
        {
            Log.Warn($"{_scene.SceneName} scene not loaded yet. Returning false.");
            return false;
        }

        kernel.RemoveAditiveScene(_scene);
        bus?.Notify(new OnGameplaySceneUnloaded());
        return true;
    }
}
