namespace Gorvash.MatchView;

/// How the last match ended for the local player. Statistics that are 0 are left out.
public sealed record MatchResult(
    GameplayMatchInfoState Standings,
    int Position,
    IReadOnlyDictionary<string, int> Statistics,
    IReadOnlyDictionary<string, int> StatisticsMax,
    IReadOnlyDictionary<string, int> StatisticsRaw)
{
    public bool HasLocalPlayedWon => Position == 1;
    public bool HasPlayedAlone => Standings.CharactersState.Count < 2;
    public bool IsLocalPlayerDead { get; } = Standings.GetLocalPlayerState()?.IsDead ?? false;
}

/// Keeps the result when the match and its scene are gone, for whoever reports it.
public sealed class MatchResultCacheService
{
    public MatchResult? Last { get; private set; }

    public void Keep(GameplayMatchCachedStateService standings, int player) => Last = new MatchResult(
        standings.InfoState,
        standings.GetPlayerPosition(player),
        WithoutZeros(standings.GetPlayerStatistics(player)),
        WithoutZeros(standings.GetPlayerStatisticsMax(player)),
        WithoutZeros(standings.GetPlayerStatisticsRaw()));

    static Dictionary<string, int> WithoutZeros(Dictionary<string, int> statistics) => new(statistics.Where(entry => entry.Value != 0));
}
