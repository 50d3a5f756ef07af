namespace Gorvash.Server;

/// One thing that the end of a match pays or counts. Every class that derives from this is found, and runs once for each
/// match of a player, with all that it changes in one transaction.
abstract class MatchPayout
{
    /// Lower comes first, for a payout that reads what another has changed.
    protected virtual int Order => 0;

    public static MultiplayerMatchResultModel PayAll(Call call, Player player, FinishedMatch match)
    {
        var result = new MultiplayerMatchResultModel();
        foreach (var payout in call.Repertoire.AllOf<MatchPayout>().OrderBy(payout => payout.Order)) payout.Pay(call, player, match, result);
        return result;
    }

    /// Changes the player's records, and notes in the result what the screens are to show of it.
    protected abstract void Pay(Call call, Player player, FinishedMatch match, MultiplayerMatchResultModel result);
}

/// `Place` is 0 for the winner; `Players` counts the bots too.
sealed record FinishedMatch(MatchEntry Entry, int Place, int Players)
{
    public required IReadOnlyDictionary<string, int> Statistics { get; init; }
    public required IReadOnlyDictionary<string, int> StatisticsMax { get; init; }
    public required IReadOnlyDictionary<string, int> StatisticsRaw { get; init; }
}
