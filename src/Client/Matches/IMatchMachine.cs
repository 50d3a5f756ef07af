namespace Gorvash.Client;

/// <summary>
/// Receives the steps of a match, in the order of these methods. Implemented by
/// state machines that run matches, and by services that follow them.
/// </summary>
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
