using Gorvash.Sim;

namespace Gorvash.Client.Online;

/// What the screens after a match ask about it, as it stood at game over: before the backend's answer has changed anything.
public sealed class MultiplayerCachedInfoService(
    IMultiplayerMatchService matches,
    MultiplayerClientService client,
    MultiplayerBotsService bots,
    SimulationRunner runner) : IMatchMachine
{
    public int LocalPlayerPosition => matches.Outcome?.Position ?? 0;
    public bool HasLocalPlayedWon => matches.Outcome is { HasLocalPlayedWon: true };
    public bool HasPlayedAlone => matches.Outcome is { HasPlayedAlone: true };
    public bool LocalPlayerHasDiedLastMatch => matches.Outcome is { IsLocalPlayerDead: true };

    public bool HasPlayedWithParty { get; private set; }
    public int LastLocalPlayerElo { get; private set; }

    /// Those of a hero that is still standing.
    public IReadOnlyList<string> RelicsBought { get; private set; } = [];

    public void FinishMultiplayer()
    {
        HasPlayedWithParty = bots.IsInParty;
        LastLocalPlayerElo = client.Rating;

        var frame = runner.Game.Verified;
        var hero = PlayerLink.HeroOf(frame, runner.Game.LocalPlayers[0]);
        List<string> relics = [];
        if (frame.TryGet<Inventory>(hero, out var inventory))
            foreach (var relic in inventory.Value.GetRelics(frame)) relics.Add(frame.Get<Relic>(relic).RelicDataId.ToString());
        RelicsBought = relics;
    }
}
