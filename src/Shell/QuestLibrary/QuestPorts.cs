namespace Gorvash.Shell;

/// Measures one kind of goal.
delegate int GoalChecker(string parameter);

/// Keeps the records of quests that are counted on the client, and with them where each goal counts from.
interface IQuestPersistentService
{
    void StartSave() { }

    void SaveQuest(string id, QuestDynamicModel record);

    void EndSave() { }

    QuestDynamicModel? LoadQuest(string id);
}

interface IQuestEventListener
{
    void OnQuestGoalCompleted(QuestController quest, int goal);

    void OnQuestComplete(QuestController quest);
}

/// What a game gives the quests: a checker for each `goal_check` that it uses, a place to keep them, and an ear.
sealed record QuestPorts(
    IReadOnlyDictionary<string, GoalChecker> GoalCheckers,
    IQuestPersistentService Persistence,
    IQuestEventListener? Listener = null);

/// Lasts for one run. The first record of an id stays.
sealed class GorvashQuestPersistentService : IQuestPersistentService
{
    readonly Dictionary<string, QuestDynamicModel> _records = [];

    public void SaveQuest(string id, QuestDynamicModel record) => _records.TryAdd(id, record);

    public QuestDynamicModel? LoadQuest(string id) => _records.GetValueOrDefault(id);
}
