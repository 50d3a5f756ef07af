namespace Gorvash.Client;

/// <summary>Follows the course of a match. The methods are listed in the order in which they are called.</summary>
public interface IMatchMachine
{
    /// <summary>A phase's fight begins.</summary>
    void OnStartGameplay() { }

    /// <summary>The player walks out before the end.</summary>
    void Leave() { }

    /// <summary>Called when the match is over for the player, and `MatchResultCacheService` has the result.</summary>
    void FinishMultiplayer() { }

    /// <summary>Called right after `FinishMultiplayer`, when the ranking opens.</summary>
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
