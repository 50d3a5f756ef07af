namespace Gorvash.Client;

public interface IGameplaySceneLoader
{
    bool IsGameplaySceneLoaded { get; }

    void LoadGameplayScene();

    /// Runs the scene's exit tasks, the last of which unloads it. False if it was not loaded.
    bool UnloadGameplayScene();
}
