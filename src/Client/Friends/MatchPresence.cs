namespace Gorvash.Client;

/// <summary>Tells whether the player is in a match among strangers or searching for one. Never true in a client without screens.</summary>
public sealed class MatchPresence(IGameplaySceneLoader[] scenes, Lazy<MultiplayerMachine> multiplayer)
{
    public bool IsPlaying => scenes is not [] && multiplayer.Value.HasStarted;
}
