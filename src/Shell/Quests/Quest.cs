namespace Gorvash.Shell;

/// <summary>
/// A quest's definition with the player's progress in it.
/// For a goal or a reward that the quest doesn't have, the methods return "none", 0 or an empty text.
/// </summary>
sealed class Quest(QuestStaticModel template, QuestDynamicModel data) : IModel
{
    /// <summary>A LOCAL goal counts from where its measure stood when the quest started, the others from 0.</summary>
    public enum EContext { NONE, GLOBAL, LOCAL }

    public QuestStaticModel Template => template;
    public QuestDynamicModel Data => data;

    public string[] GoalCheck { get; } = [.. template.goal_check ?? []];

    public EContext[] GoalContext { get; } = Array.ConvertAll(template.goal_context ?? [], name =>
        Enum.GetValues<EContext>().FirstOrDefault(context => context.ToString().Equals(name, StringComparison.OrdinalIgnoreCase)));

    public string Id { get => data.Id ?? ""; set => data.Id = value; }
    public int StartTime { get => data.StartTime; set => data.StartTime = value; }
    public bool IsCompleted { get => data.IsCompleted; set => data.IsCompleted = value; }
    public bool IsClaimed { get => data.IsClaimed; set => data.IsClaimed = value; }

    public string DefinitionKey => template.id + "_DEFINITION";
    public bool IsCheckedInServer => template.resolved_at_server;
    public bool IsCheckedInClient => !template.resolved_at_server;
    public int ChecksCount => GoalCheck.Length;
    public int RewardsCount => template.reward_resource?.Length ?? 0;
    public string? RewardGachaId => template.reward_gacha;
    public string? RewardChestId => template.reward_chest;
    public bool HasRewardGacha => template.reward_gacha is not (null or "" or "none");

    public string GetCheckType(int goal) => GoalCheck.Row(goal);
    public EContext GetContext(int goal) => GoalContext.ElementAtOrDefault(goal);
    public string GetParameter(int goal) => template.goal_parameter?.ElementAtOrDefault(goal) ?? "";
    public int GetTargetValue(int goal) => template.goal_value.Row(goal);
    public int GetInitialValue(int goal) => data.GoalStartAmount.Row(goal);
    public float GetProgress(int goal) => data.Progress?.ElementAtOrDefault(goal) ?? 0;
    public string GetVisualProgress(int goal) => data.VisualProgress?.ElementAtOrDefault(goal) ?? "";
    public string GetResourceRewardId(int reward) => template.reward_resource.Row(reward);
    public int GetResourceRewardAmount(int reward) => template.reward_amount.Row(reward);
}

sealed record EventQuestCompleted(string IdQuestCompleted) : IMessageBusEvent;

/// <summary>A group's definition beside the quests that the player has drawn from it.</summary>
sealed class QuestGroup(QuestGroupStaticModel template, QuestGroupDynamicModel data) : IModel
{
    public QuestGroupStaticModel Template => template;
    public QuestGroupDynamicModel Data => data;

    /// <summary>By id; the warehouse fills it.</summary>
    public OrderedDictionary<string, Quest> Quests { get; } = [];

    public string Id { get => data.Id ?? ""; set => data.Id = value; }

    // When the group is open to anybody.
    public int StartTime => template.start_date;
    public int EndTime => template.end_date;

    // When this player's quests were drawn, and when they are drawn anew.
    public int StartedTime => data.StartDate;
    public int RefreshTime => data.EndDate;

    public bool ActiveOnRegister => template.active_on_register;
    public int ActiveQuests => template.active_quests;
    public string? ManagerId => template.manager;
    public string? ManagerParameter => template.manager_parameter;
}

sealed class QuestsGroupsWarehouse(IWarehouse<Quest> quests) : DataWarehouse<QuestGroup>
{
    public override bool ResolveReferences(QuestGroup group)
    {
        var found = Array.ConvertAll(group.Data.Quests ?? [], quests.Find);
        foreach (var quest in found.OfType<Quest>()) group.Quests[quest.Id] = quest;
        return !found.Contains(null);
    }
}
