namespace Gorvash.MatchView;

/// What counts as a victory among so many players, and whether the ranking is headed by the position instead.
sealed record GorvashLeaderboardUISettings(int numberOfPlayers, bool headerShowsPosition, int victoryMaxPosition)
{
    static readonly GorvashLeaderboardUISettings[] Entries = [new(1, false, 1), new(2, false, 1), new(3, false, 1), new(4, false, 1)];

    /// For any other number, the position is shown and only the first wins.
    public static GorvashLeaderboardUISettings GetSettings(int numberOfPlayers) =>
        Array.Find(Entries, entry => entry.numberOfPlayers == numberOfPlayers) ?? new(numberOfPlayers, true, 1);
}
