using Gorvash.Economy;
using Gorvash.GameData;

namespace Gorvash.Client;

/// <summary>Measures one kind of goal.</summary>
public delegate int GoalChecker(string parameter);

/// <summary>Stores the records of quests that this client measures, with the value from which each goal counts.</summary>
public interface IQuestPersistentService
{
    void StartSave() { }

    void SaveQuest(string id, GorvashQuestDynamicModel record);

    void EndSave() { }

    GorvashQuestDynamicModel? LoadQuest(string id);
}

public interface IQuestEventListener
{
    void OnQuestGoalCompleted(QuestController quest, int goal);

    void OnQuestComplete(QuestController quest);
}

/// <summary>What a game provides for its quests: a checker for each `goal_check`, a store for records, and optionally a listener.</summary>
public sealed record QuestPorts(
    IReadOnlyDictionary<string, GoalChecker> GoalCheckers,
    IQuestPersistentService Persistence,
    IQuestEventListener? Listener = null);

/// <summary>Keeps records in memory only. A record that is already stored under the same id is not replaced.</summary>
public sealed class GorvashQuestPersistentService : IQuestPersistentService
{
    readonly Dictionary<string, GorvashQuestDynamicModel> _records = [];

    public void SaveQuest(string id, GorvashQuestDynamicModel record) => _records.TryAdd(id, record);

    public GorvashQuestDynamicModel? LoadQuest(string id) => _records.GetValueOrDefault(id);
}
