namespace Gorvash.Client.Online;

/// Whatever started the match and has to wind it up: reporting the result, leaving the room. In the order in which they are called.
public interface IMatchMachine
{
    /// A phase's fight begins.
    void OnStartGameplay();

    /// The result is in the MatchResultCacheService.
    void FinishMultiplayer();

    /// The ranking is on its way.
    void SendFSMFinishEvent();

    /// The player has left the ranking, and the scene is about to go.
    void Exit();
}
