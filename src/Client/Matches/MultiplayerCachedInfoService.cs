namespace Gorvash.Client;

/// What the screens after a match ask about it, as it stood at game over: before the backend's answer has changed anything.
public sealed class MultiplayerCachedInfoService(
    IMultiplayerMatchService matches,
    MultiplayerClientService client,
    MultiplayerBotsService bots) : IMatchMachine
{
    public int LocalPlayerPosition => matches.Outcome?.Position ?? 0;
    public bool HasLocalPlayedWon => matches.Outcome is { HasLocalPlayedWon: true };
    public bool HasPlayedAlone => matches.Outcome is { HasPlayedAlone: true };
    public bool LocalPlayerHasDiedLastMatch => matches.Outcome is { IsLocalPlayerDead: true };
    public IReadOnlyList<string> RelicsBought => matches.Outcome?.RelicsBought ?? [];

    public bool HasPlayedWithParty { get; private set; }
    public int LastLocalPlayerElo { get; private set; }

    public void FinishMultiplayer()
    {
        HasPlayedWithParty = bots.IsInParty;
        LastLocalPlayerElo = client.Rating;
    }
}
