using Gorvash.Client;

namespace Gorvash.MatchView;

/// <summary>The local player's outcome, with the standings that it was taken from.</summary>
public sealed record MatchResult : MatchOutcome
{
    public MatchResult(GameplayMatchInfoState standings, MatchOutcome outcome) : base(outcome)
    {
        Standings = standings;
        HasPlayedAlone = standings.CharactersState.Count < 2;

        var own = standings.GetLocalPlayerState();
        IsLocalPlayerDead = own?.IsDead ?? false;
        RelicsBought = [.. own?.Relics?.relicSlots.Select(slot => slot.id) ?? []];
    }

    public GameplayMatchInfoState Standings { get; }
}

/// <summary>Keeps the last match's result after the match and its scene are gone, for the services that report it.</summary>
public sealed class MatchResultCacheService : IMultiplayerMatchService
{
    public MatchResult? Last { get; private set; }

    MatchOutcome? IMultiplayerMatchService.Outcome => Last;

    public void Keep(GameplayMatchCachedStateService standings, int player) => Last = new(standings.InfoState, new MatchOutcome(
        standings.GetPlayerPosition(player),
        WithoutZeros(standings.GetPlayerStatistics(player)),
        WithoutZeros(standings.GetPlayerStatisticsMax(player)),
        WithoutZeros(standings.GetPlayerStatisticsRaw())));

    static Dictionary<string, int> WithoutZeros(Dictionary<string, int> statistics) => new(statistics.Where(entry => entry.Value != 0));
}
