namespace Gorvash.Server;

/// <summary>Pays quests when a match finishes them, since no screen claims them. Their points are beyond the daily limit.</summary>
sealed class QuestsPayout : MatchPayout
{
    /// <summary>1, to run after `StatisticsPayout`: quests are measured by the statistics.</summary>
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
