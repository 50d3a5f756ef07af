namespace Gorvash.Server;

sealed partial class PlayerData
{
    public Dictionary<string, GorvashQuestDynamicModel> Quests => Records<GorvashQuestDynamicModel>(Wire.Tables.Quests);

    public Dictionary<string, QuestGroupDynamicModel> QuestGroups => Records<QuestGroupDynamicModel>(Wire.Tables.QuestGroups);
}

/// <summary>Deals, counts and pays one player's quests. A quest that is paid stays in its group, so that it is not dealt again.</summary>
sealed class QuestBook(Call call, Player player)
{
    GorvashGameStaticModel Game => call.Content.Model;

    Dictionary<string, GorvashQuestDynamicModel> Quests => player.Data.Quests;

    /// <summary>Adds quests to the group until it has `amount`. Goals that the player isn't working on yet come first.</summary>
    public void Deal(QuestGroupDynamicModel group, int amount, int endTime)
    {
        var held = (group.Quests ?? []).Select(id => Quests[id].TemplateId).ToHashSet();
        var shuffled = (Game.questGroups.Find(group.TemplateId)?.quests ?? [])
            .Select(Game.quests.Find)
            .OfType<QuestStaticModel>()
            .Where(quest => !held.Contains(quest.id) && CanPlay(quest))
            .ToArray();
        call.Chance.Shuffle(shuffled);
        var pool = shuffled.ToList();

        for (var count = held.Count; count < amount && pool.Count > 0; count++)
        {
            var quest = pool.MinBy(OpenQuestsLike)!;
            pool.Remove(quest);

            var record = new GorvashQuestDynamicModel
            {
                Id = $"{group.Id}/{quest.id}/{call.Now}",
                TemplateId = quest.id,
                StartTime = call.Now,
                EndTime = endTime,
                GoalStartAmount = quest.StartAmounts(Statistic),
            };
            quest.Measure(record, record.GoalStartAmount, Statistic);
            Quests[record.Id] = record;
            group.Quests = [.. group.Quests ?? [], record.Id];
        }

        int OpenQuestsLike(QuestStaticModel quest) => Quests.Values.Count(open =>
            !open.IsClaimed && open.EndTime == endTime && DefinitionOf(open)?.goal_parameter.Row(0) == quest.goal_parameter.Row(0));
    }

    public void Discard(QuestGroupDynamicModel group)
    {
        foreach (var id in group.Quests ?? []) Quests.Remove(id);
        group.Quests = [];
    }

    /// <summary>A quest that the game no longer has can be neither shown nor paid. Its group is dealt again at once.</summary>
    public void DiscardUnknown()
    {
        foreach (var group in player.Data.QuestGroups.Values)
        {
            var unknown = (group.Quests ?? []).Where(id => DefinitionOf(Quests[id]) is null).ToArray();
            if (unknown.Length == 0) continue;

            foreach (var id in unknown) Quests.Remove(id);
            group.Quests = [.. group.Quests!.Except(unknown)];
            group.EndDate = call.Now;
        }
    }

    /// <summary>Updates the open quests from the player's statistics. Returns the ids of those that are finished now.</summary>
    public string[] Count()
    {
        var open = Quests.Values.Where(record => !record.IsCompleted).ToList();
        foreach (var record in open) DefinitionOf(record)?.Measure(record, record.GoalStartAmount, Statistic);
        return [.. open.Where(record => record.IsCompleted).Select(record => record.Id!)];
    }

    /// <summary>Returns whether the group's quests pay. Premium quests count for everybody, but pay only owners of the pass.</summary>
    public bool Pays(string groupId) =>
        QuestRules.GetQuestType(groupId) != eQuestType.SEASON_PREMIUM || player.Data.SeasonPass.IsPremiumPassUnlocked;

    /// <summary>Returns whether the server must believe the client about this quest. Only the template shell has such quests.</summary>
    public bool IsLeftToTheClient(QuestDynamicModel record) =>
        DefinitionOf(record) is { resolved_at_server: false } quest && !(quest.goal_check ?? []).Any(QuestRules.CountsStatistic);

    /// <summary>Pays all finished quests. Returns their ids, with the best paid first, and the prizes.</summary>
    public (string[] Ids, GachaPrizesModel[] Prizes) PayFinished()
    {
        string[] due =
        [
            .. from entry in player.Data.QuestGroups
               where Pays(entry.Key)
               from id in entry.Value.Quests ?? []
               where Quests[id] is { IsCompleted: true, IsClaimed: false }
               orderby DefinitionOf(Quests[id])?.reward_amount?.Sum() descending
               select id,
        ];
        return (due, [.. due.SelectMany(id => Pay(Quests[id]))]);
    }

    public GachaPrizesModel[] Pay(QuestDynamicModel record)
    {
        var quest = DefinitionOf(record);
        record.IsClaimed = true;
        return call.Grant(player, (quest?.reward_resource ?? []).Zip(quest?.reward_amount ?? [], Prize.Resource));
    }

    QuestStaticModel? DefinitionOf(QuestDynamicModel record) => Game.quests.Find(record.TemplateId);

    bool CanPlay(QuestStaticModel quest) => quest.CheckIsHeroQuest(Game) is not { } hero || player.Data.HasHero(hero);

    int Statistic(string id) => player.Data.Statistics.GetValueOrDefault(id)?.IntValue ?? 0;
}
