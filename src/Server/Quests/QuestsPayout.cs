namespace Gorvash.Server;

/// No screen claims a quest: the match that finishes it pays it, beyond the daily limit of points.
sealed class QuestsPayout : MatchPayout
{
    /// After the statistics.
    protected override int Order => 1;

    protected override void Pay(Call call, Player player, FinishedMatch match, MultiplayerMatchResultModel result)
    {
        var book = new QuestBook(call, player);
        book.Count();
        (result.completedTasks, result.tasksPrizes) = book.PayFinished();
    }
}
