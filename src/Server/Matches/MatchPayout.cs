namespace Gorvash.Server;

/// <summary>
/// Pays or counts one thing at the end of a match, such as trophies or quests. Every class that derives from this is found by reflection,
/// and runs once for each player of a match. All of a player's payouts share one transaction.
/// </summary>
abstract class MatchPayout
{
    /// <summary>Lower comes first, for a payout that reads what another has changed.</summary>
    protected virtual int Order => 0;

    public static MultiplayerMatchResultModel PayAll(Call call, Player player, FinishedMatch match)
    {
        var result = new MultiplayerMatchResultModel();
        foreach (var payout in call.Repertoire.AllOf<MatchPayout>().OrderBy(payout => payout.Order))
            payout.Pay(call, player, match, result);
        return result;
    }

    /// <summary>Changes the player's records, and notes in the result what the screens are to show of it.</summary>
    protected abstract void Pay(Call call, Player player, FinishedMatch match, MultiplayerMatchResultModel result);
}

/// <summary>`Place` is 0 for the winner; `Players` counts the bots too.</summary>
sealed record FinishedMatch(MatchEntry Entry, int Place, int Players)
{
    public required IReadOnlyDictionary<string, int> Statistics { get; init; }
    public required IReadOnlyDictionary<string, int> StatisticsMax { get; init; }
    public required IReadOnlyDictionary<string, int> StatisticsRaw { get; init; }
}
