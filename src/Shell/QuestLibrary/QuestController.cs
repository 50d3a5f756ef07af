namespace Gorvash.Workshop.Quests;

/// One quest, counted by the client or by the server.
abstract class QuestController(QuestDynamicModel record, QuestStaticModel definition)
{
    public QuestDynamicModel Record { get; protected set; } = record;

    public QuestStaticModel Definition => definition;

    public string Id => Record.Id ?? "";

    public bool IsCompleted => Record.IsCompleted;

    public bool IsClaimed => Record.IsClaimed;

    public virtual void SyncWithServer(QuestDynamicModel latest) { }

    public virtual void RefreshProgressAll() { }

    public virtual void Save() { }
}

/// Tells of its completion once, and not at all if that came before it was made.
sealed class QuestControllerServer(QuestDynamicModel record, QuestStaticModel definition, IQuestEventListener? listener)
    : QuestController(record, definition)
{
    bool _hasNotifiedCompleted = record.IsCompleted;

    public override void SyncWithServer(QuestDynamicModel latest)
    {
        Record = latest;
        if (_hasNotifiedCompleted || !IsCompleted) return;

        _hasNotifiedCompleted = true;
        listener?.OnQuestComplete(this);
    }
}
