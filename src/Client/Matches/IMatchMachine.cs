namespace Gorvash.Client;

/// The owner of a match, which reports its result and leaves its room. Members stand in the order in which they are called.
public interface IMatchMachine
{
    /// A phase's fight begins.
    void OnStartGameplay() { }

    /// The player walks out before the end.
    void Leave() { }

    /// The result is in the MatchResultCacheService.
    void FinishMultiplayer() { }

    /// The ranking is on its way.
    void SendFSMFinishEvent() { }

    /// The player has left the ranking, and the scene is about to go.
    void Exit() { }
}

public interface IGameplaySceneLoader
{
    bool IsGameplaySceneLoaded { get; }

    void LoadGameplayScene();

    /// Runs the scene's exit tasks, the last of which unloads it. False if it was not loaded.
    bool UnloadGameplayScene();
}
