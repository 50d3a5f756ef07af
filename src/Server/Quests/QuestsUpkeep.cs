namespace Gorvash.Server;

/// <summary>
/// Deals the season's quests. Daily quests are replaced at midnight. The others last until the season ends, and come in batches. A player
/// who joins late gets all batches that have come so far.
/// </summary>
sealed class QuestsUpkeep : Upkeep
{
    /// <summary>1, to run after `SeasonUpkeep`, which sets the season.</summary>
    public override int Order => 1;

    protected override void Run(Call call, Player player)
    {
        var game = call.Content.Model;
        if (game.GetSeasonPass(player.Data.SeasonPass.Id) is not { } season) return;

        var book = new QuestBook(call, player);
        book.DiscardUnknown();
        var start = player.Data.SeasonPass.StartDate;
        var end = season.EndOfRun(start);
        var midnight = Math.Min(end, (call.Today + 1) * Call.SecondsADay);
        var batches = season.BatchesAt(start, call.Now);
        var nextBatch = season.NextBatchAfter(start, call.Now);

        Replace(season.easyDailyQuestsGroupId, season.easyDailyQuestsAmount);
        Replace(season.dailyQuestsGroupId, season.dailyQuestsAmount);
        Add(season.questsGroupId, season.questsAmount * batches, nextBatch);
        Add(season.premiumQuestsGroupId, season.premiumQuestsAmount * batches, nextBatch);
        Add(season.specialQuestsGroupId, game.questGroups.Find(season.specialQuestsGroupId)?.active_quests ?? 0, end);

        void Replace(string? id, int amount)
        {
            if (Due(id, midnight) is not { } group) return;

            book.Discard(group);
            book.Deal(group, amount, midnight);
        }

        void Add(string? id, int total, int next)
        {
            if (Due(id, next) is { } group) book.Deal(group, total, end);
        }

        // Returns the group if it is time to deal, or null. Once returned, the group is not due again before `next`.
        QuestGroupDynamicModel? Due(string? id, int next)
        {
            if (id is null) return null;

            // A group that was dealt days ahead of now comes from a wrong clock. It must not wait until that time has come.
            var group = player.Data.QuestGroups.GetValueOrDefault(id);
            if (call.Now < group?.EndDate && group.StartDate <= call.Now + Call.SecondsADay) return null;

            return player.Data.QuestGroups[id] =
                new() { Id = id, TemplateId = id, StartDate = call.Now, EndDate = next, Quests = group?.Quests ?? [] };
        }
    }
}
