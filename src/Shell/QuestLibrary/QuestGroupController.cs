namespace Gorvash.Workshop.Quests;

/// One of the player's groups of quests. A quest stays held when the group no longer lists it; only a claim drops it.
sealed class QuestGroupController(string id, IGameStaticModel game, IGameDynamicModel records, CallFactory calls, QuestPorts ports)
{
    readonly OrderedDictionary<string, QuestController> _quests = [];

    public IReadOnlyDictionary<string, QuestController> Quests => _quests;

    public string? TemplateId => Record?.TemplateId;

    /// As the server lists them now.
    public IReadOnlyList<string> QuestsOrder => Record?.Quests ?? [];

    QuestGroupDynamicModel? Record => records.QuestGroups.GetValueOrDefault(id);

    public void SyncWithServer()
    {
        if (Record is null) Log.Error($"Unable to find {id} in server data. Ignoring.");

        foreach (var questId in QuestsOrder)
        {
            if (!records.Quests.TryGetValue(questId, out var record))
                Log.Error($"Unable to find quest {questId} defined in quest group {id}. Ignoring");
            else if (_quests.TryGetValue(questId, out var held)) held.SyncWithServer(record);
            else Add(questId, record);
        }
    }

    public void Refresh()
    {
        foreach (var quest in _quests.Values.ToList()) quest.RefreshProgressAll();
    }

    public void Save()
    {
        foreach (var quest in _quests.Values) quest.Save();
    }

    /// The handler gets no quest if the group doesn't hold it, or the server refuses.
    public void Claim(string questId, Action<QuestController?, QuestClaimCallData?> onEnd)
    {
        if (!_quests.TryGetValue(questId, out var quest))
        {
            onEnd(null, null);
            return;
        }

        calls.Send<CallQuestsClaim>(call => (call.QuestGroup, call.QuestId) = (id, questId), Claimed, _ => onEnd(null, null));

        void Claimed(CallQuestsClaim call)
        {
            // If the group still lists it, it comes back, perhaps from this very record.
            quest.Record.IsClaimed = true;
            _quests.Remove(questId);
            SyncWithServer();
            onEnd(quest, call.QuestGachaReward);
        }
    }

    void Add(string questId, QuestDynamicModel record)
    {
        if (game.GetQuest(record.TemplateId) is not { } definition)
        {
            Log.Error($"Unable to create quest {questId}. No static model with id {record.TemplateId} found.");
            return;
        }

        _quests[questId] = definition.resolved_at_server
            ? new QuestControllerServer(record, definition, ports.Listener)
            : new QuestControllerLocal(record, definition, ports);
        _quests[questId].RefreshProgressAll();
    }
}
