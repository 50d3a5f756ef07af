namespace Gorvash.Client;

/// <summary>The owner of a match, which reports its result and leaves its room. Members stand in the order in which they are called.</summary>
public interface IMatchMachine
{
    /// <summary>A phase's fight begins.</summary>
    void OnStartGameplay() { }

    /// <summary>The player walks out before the end.</summary>
    void Leave() { }

    /// <summary>The result is in the MatchResultCacheService.</summary>
    void FinishMultiplayer() { }

    /// <summary>The ranking is on its way.</summary>
    void SendFSMFinishEvent() { }

    /// <summary>The player has left the ranking, and the scene is about to go.</summary>
    void Exit() { }
}

public interface IGameplaySceneLoader
{
    bool IsGameplaySceneLoaded { get; }

    void LoadGameplayScene();

    /// <summary>Runs the scene's exit tasks, the last of which unloads it. False if it was not loaded.</summary>
    bool UnloadGameplayScene();
}
