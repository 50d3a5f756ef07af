/*
 * Reconciles the quest warehouses with the dynamic model after a successful call, and answers
 * which quests are open, done or claimable. OnCallSuccess first hooks completion notices onto the
 * quest records. AddNewQuestsToWarehouses then builds missing quests, renews the groups, and
 * resolves references once both warehouses are filled. Completion is read from the server's flag
 * or measured through QuestGoals. Claim changes local state without waiting for the reply, and
 * DeleteClaimedQuest drops the quest from its group, the warehouse and the records alike.
 */
namespace Gorvash.Shell;

/// <summary>Keeps quests and their groups in step with every reply, says which are done, and claims them.</summary>
sealed class QuestsSystem(
    IWarehouse<Quest> quests,
    IWarehouse<QuestGroup> groups,
    QuestGoals goals,
    IGameStaticModel staticModel,
    IGameDynamicModel records,
    ServerTimeController time,
    UserController user,
    GameSettings settings,
    CallFactory callFactory,
    IMessageBusGlobalSubscriber bus,
    IAnalyticsProvider analytics) : IInitializable, IDisposable
{
    public void Initialize() => bus.Subscribe<OnCallBaseOk>(OnCallSuccess);

    public void Dispose() => bus.UnSubscribe<OnCallBaseOk>(OnCallSuccess);

    /// <summary>
    /// Both ends count: a group from 100 to 200 is open at 100 and at 200, and closed at 201.
    /// </summary>
    public bool IsGroupAvailable(QuestGroup group) => group.StartTime <= time.Time && time.Time <= group.EndTime;

    public bool IsQuestAvailable(QuestGroup group, Quest quest) =>
        IsGroupAvailable(group) && time.Time >= quest.StartTime && !quest.IsClaimed;

    /// <summary>
    /// A quest that the server checks relies on its stored flag alone. The others are measured
    /// afresh, and a quest without checks counts as completed, because All is true for an empty
    /// range.
    /// </summary>
    public bool CheckQuestCompletion(Quest quest) => quest.IsCheckedInServer
        ? quest.IsCompleted
        : Enumerable.Range(0, quest.ChecksCount)
            .All(goal => goals.CheckGoal(quest.GetCheckType(goal), quest.GetParameter(goal), quest.GetTargetValue(goal)));

    /// <summary>
    /// The stored flag comes first, so a completed quest stays done even if its measured value has
    /// dropped since, as when a resource was spent. An empty group counts as done.
    /// </summary>
    public bool CheckQuestsCompletion(QuestGroup group) =>
        group.Quests.Values.All(quest => quest.IsCompleted || CheckQuestCompletion(quest));

    public bool CheckQuestsCompletion() => groups.Where(IsGroupAvailable).All(CheckQuestsCompletion);

    /// <summary>
    /// Claims a quest. The caller must check that it is completed. The reward is paid at once, and isn't taken back if the server refuses.
    /// </summary>
    public void Claim(QuestGroup group, Quest quest, Action<CallQuestsClaim>? onOk = null, Action<CallQuestsClaim>? onFail = null)
    {
        // This query is lazy: it runs once to pay and again in OnClaimed for analytics. It reads
        // the quest object itself, so it still works after the quest has left the warehouse.
        var rewards = Enumerable.Range(0, quest.RewardsCount)
            .Select(index => new ResourceAmount(quest.GetResourceRewardId(index), quest.GetResourceRewardAmount(index)));

        // From here on IsQuestAvailable returns false for the quest, although the server hasn't
        // answered yet.
        quest.IsClaimed = true;
        foreach (var (resource, amount) in rewards) user.AddResourceAmount(resource, amount);
        callFactory.Send(call => (call.QuestGroup, call.QuestId) = (group.Id, quest.Id), OnClaimed, onFail);
        DeleteClaimedQuest(group, quest);

        void OnClaimed(CallQuestsClaim call)
        {
            // Analytics hear of the claim only once the server has accepted it.
            analytics.SendEvent(new DesignEvent(quest.Template.id, new Dictionary<string, string>(), ["Quests", "Claimed"]));
            foreach (var (resource, amount) in rewards)
                analytics.SendEvent(new ResourceEvent(ResourceEvent.EType.Addition, "Quest", quest.Template.id, amount, resource));
            onOk?.Invoke(call);
        }
    }

    public void DeleteClaimedQuest(QuestGroup group, Quest quest)
    {
        // All three removals belong together: a record left behind would make the next
        // AddNewQuestsToWarehouses register the claimed quest again.
        group.Quests.Remove(quest.Id);
        quests.Unregister(quest.Id);
        records.Quests.Remove(quest.Id);
    }

    public void Refresh(Action<CallQuestsRefresh>? onOk = null, Action<CallQuestsRefresh>? onFail = null) =>
        callFactory.Send(null, onOk, onFail);

    public void AddNewQuestsToWarehouses()
    {
        foreach (var id in records.Quests.Keys) ConsolidateQuestInWarehouses(id);
        foreach (var id in records.QuestGroups.Keys) ConsolidateQuestGroupInWarehouses(id);
        quests.ResolveAllReferences();
        groups.ResolveAllReferences();
    }

    public Quest? ConsolidateQuestInWarehouses(string id)
    {
        if (!records.Quests.TryGetValue(id, out var data)) return Missing<Quest>($"No quest data found in game dynamic model with id {id}");
        if (staticModel.GetQuest(data.TemplateId) is not { } template)
            return Missing<Quest>($"No template with id {data.TemplateId} found for quest {id}");
        // A known quest keeps its object, so code that holds it isn't left with a stale copy.
        if (quests.Find(data.Id) is { } known) return known;

        var quest = new Quest(template, data);
        quests.Register(id, quest);
        return quest;
    }

    public QuestGroup? ConsolidateQuestGroupInWarehouses(string id)
    {
        if (!records.QuestGroups.TryGetValue(id, out var data))
            return Missing<QuestGroup>($"No quest group data found in game dynamic model with id {id}");
        if (staticModel.GetQuestGroup(data.TemplateId) is not { } template)
            return Missing<QuestGroup>($"No template with id {data.TemplateId} found for quest group {id}");

        var group = groups.Find(data.Id);
        if (group is not null)
        {
            // A known group keeps its object too, but takes over the new quest list and drops its
            // old Quest objects. It is unregistered because the shared Register below also serves
            // new groups.
            group.Data.Quests = data.Quests;
            group.Quests.Clear();
            groups.Unregister(group.Id);
        }

        groups.Register(id, group ??= new QuestGroup(template, data));
        return group;
    }

    void OnCallSuccess(OnCallBaseOk ok)
    {
        // This runs even if the settings turn the rebuild below off, so completion is still
        // announced.
        foreach (var quest in records.Quests.Values) quest.InitSubscriptions(id => bus.Notify(new EventQuestCompleted(id ?? "")));
        if (!settings.DISABLE_REBUILD_WAREHOUSES_IN_QUESTS) AddNewQuestsToWarehouses();
    }

    static T? Missing<T>(string message) where T : class
    {
        Log.Error(message);
        return null;
    }
}
