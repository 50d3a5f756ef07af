using Gorvash.GameData;

namespace Gorvash.Client;

/// <summary>How a match ended for the local player. The winner's position is 1; statistics that are 0 are left out.</summary>
public record MatchOutcome(
    int Position,
    IReadOnlyDictionary<string, int> Statistics,
    IReadOnlyDictionary<string, int> StatisticsMax,
    IReadOnlyDictionary<string, int> StatisticsRaw)
{
    public bool HasLocalPlayedWon => Position == 1;
    public bool HasPlayedAlone { get; init; }
    public bool IsLocalPlayerDead { get; init; }

    /// <summary>Relics that the hero had at the end, or when it died.</summary>
    public IReadOnlyList<string> RelicsBought { get; init; } = [];

    public Dictionary<string, int> StatisticsWithSurvival() =>
        IsLocalPlayerDead ? new(Statistics) : new(Statistics) { [StatisticsConstants.SURVIVE_PREFIX] = 1 };
}

/// <summary>Keeps the outcome of the last match until the next one is over. Implemented by the view of the match.</summary>
public interface IMultiplayerMatchService
{
    MatchOutcome? Outcome { get; }
}

/// <summary>
/// Answers questions about the last match for the screens that follow it. The values are
/// those from the end of the match, before the backend's answer changes them.
/// </summary>
public sealed class MultiplayerCachedInfoService(
    IMultiplayerMatchService matches,
    MultiplayerClientService client,
    MultiplayerBotsService bots) : IMatchMachine
{
    public int GetLocalPlayerPosition() => matches.Outcome?.Position ?? 0;
    public bool HasLocalPlayedWon => matches.Outcome is { HasLocalPlayedWon: true };
    public bool HasPlayedAlone => matches.Outcome is { HasPlayedAlone: true };
    public bool LocalPlayerHasDiedLastMatch => matches.Outcome is { IsLocalPlayerDead: true };
    public IReadOnlyList<string> GetRelicsBought() => matches.Outcome?.RelicsBought ?? [];

    public bool HasPlayedWithParty { get; private set; }
    public int LastLocalPlayerElo { get; private set; }

    public void FinishMultiplayer()
    {
        HasPlayedWithParty = bots.IsInParty;
        LastLocalPlayerElo = client.GetClientMatchmakingRating();
    }
}
