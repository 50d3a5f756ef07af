namespace Gorvash.Client;

/// <summary>Whether the player is in a match among strangers, or on the way into one. A client without screens plays none.</summary>
public sealed class MatchPresence(IGameplaySceneLoader[] scenes, Lazy<MultiplayerMachine> multiplayer)
{
    public bool IsPlaying => scenes is not [] && multiplayer.Value.HasStarted;
}
