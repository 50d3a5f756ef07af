using Gorvash.Client.Kernel;
using Gorvash.Economy;
using Gorvash.GameData;

namespace Gorvash.Client;

/// A group's definition beside the quests that the player has drawn from it.
public sealed class QuestGroup(QuestGroupStaticModel template, QuestGroupDynamicModel data) : IModel
{
    public QuestGroupStaticModel Template => template;
    public QuestGroupDynamicModel Data => data;

    /// By id; the warehouse fills it.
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
