namespace Gorvash.Server;

/// <summary>No screen claims a quest: the match that finishes it pays it, beyond the daily limit of points.</summary>
sealed class QuestsPayout : MatchPayout
{
    /// <summary>After the statistics.</summary>
    protected override int Order => 1;

    protected override void Pay(Call call, Player player, FinishedMatch match, MultiplayerMatchResultModel result)
    {
        var book = new QuestBook(call, player);
        var finished = book.Count();
        (var paid, result.tasksPrizes) = book.PayFinished();

        // Premium quests are finished without the pass, too, but pay nothing yet.
        result.completedTasks = [.. paid.Union(finished)];
    }
}
