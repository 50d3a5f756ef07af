namespace Gorvash.Client;

/// <summary>Follows the course of a match. The methods are listed in the order in which they are called.</summary>
public interface IMatchMachine
{
    /// <summary>Called when the fight of a phase begins.</summary>
    void OnStartGameplay() { }

    /// <summary>Called when the player leaves before the end of the match.</summary>
    void Leave() { }

    /// <summary>Called when the match is over for the player, and `MatchResultCacheService` has the result.</summary>
    void FinishMultiplayer() { }

    /// <summary>Called right after `FinishMultiplayer`, when the ranking opens.</summary>
    void SendFSMFinishEvent() { }

    /// <summary>Called when the player has left the ranking, before the scene is unloaded.</summary>
    void Exit() { }
}

public interface IGameplaySceneLoader
{
    bool IsGameplaySceneLoaded { get; }

    void LoadGameplayScene();

    /// <summary>Runs the scene's exit tasks, the last of which unloads the scene. Returns false if no scene was loaded.</summary>
    bool UnloadGameplayScene();
}
