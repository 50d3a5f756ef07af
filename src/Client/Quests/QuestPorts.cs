using Gorvash.Economy;
using Gorvash.GameData;

namespace Gorvash.Client;

/// <summary>Measures one kind of goal.</summary>
public delegate int GoalChecker(string parameter);

/// <summary>Keeps the records of quests that are counted on the client, and with them where each goal counts from.</summary>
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

/// <summary>What a game gives the quests: a checker for each `goal_check` that it uses, a place to keep them, and an ear.</summary>
public sealed record QuestPorts(
    IReadOnlyDictionary<string, GoalChecker> GoalCheckers,
    IQuestPersistentService Persistence,
    IQuestEventListener? Listener = null);

/// <summary>Lasts for one run. The first record of an id stays.</summary>
public sealed class GorvashQuestPersistentService : IQuestPersistentService
{
    readonly Dictionary<string, GorvashQuestDynamicModel> _records = [];

    public void SaveQuest(string id, GorvashQuestDynamicModel record) => _records.TryAdd(id, record);

    public GorvashQuestDynamicModel? LoadQuest(string id) => _records.GetValueOrDefault(id);
}
