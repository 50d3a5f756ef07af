using Gorvash.Economy;
using Gorvash.GameData;

namespace Gorvash.Client;

/// <summary>
/// The groups of quests that a game uses, measured by this client or the server. They are not updated automatically: call
/// `SetActiveQuestGroups` after a server reply, and `RefreshAllGroups` after a change of anything that the checkers measure.
/// </summary>
public sealed class QuestSystem(IGameStaticModel game, IGameDynamicModel records, CallFactory calls, QuestPorts ports) : IDisposable
{
    readonly OrderedDictionary<string, QuestGroupController> _groups = [];
    bool _isDisposed;

    /// <summary>Every group that has been active since the start.</summary>
    public IReadOnlyList<string> ActiveQuestGroupIds => _groups.Keys;

    /// <summary>Without a list, all of the player's groups are active.</summary>
    public void Initialize(IReadOnlyList<string>? groupIds = null)
    {
        _groups.Clear();
        _isDisposed = false;
        SetActiveQuestGroups(groupIds);
    }

    /// <summary>Adds and updates these groups, or all if `groupIds` is null. Others are kept, but don't follow the server.</summary>
    public void SetActiveQuestGroups(IReadOnlyList<string>? groupIds)
    {
        if (_isDisposed) return;

        foreach (var id in records.QuestGroups.Keys.Where(id => groupIds?.Contains(id) != false))
        {
            if (!_groups.ContainsKey(id)) _groups[id] = new QuestGroupController(id, game, records, calls, ports);
            _groups[id].SyncWithServer();
        }
    }

    public QuestGroupController? GetQuestGroup(string? id) => id is null ? null : _groups.GetValueOrDefault(id);

    public void RefreshAllGroups()
    {
        if (!IsAbleTo("refresh all groups on")) return;
        foreach (var group in _groups.Values.ToList()) group.Refresh();
    }

    public void RefreshById(string id)
    {
        if (IsAbleTo("refresh one group on")) GetQuestGroup(id)?.Refresh();
    }

    public void Save()
    {
        if (!IsAbleTo("save")) return;

        ports.Persistence.StartSave();
        foreach (var group in _groups.Values) group.Save();
        ports.Persistence.EndSave();
    }

    public void Dispose()
    {
        _groups.Clear();
        _isDisposed = true;
    }

    bool IsAbleTo(string deed)
    {
        if (_isDisposed) Log.Error($"#Quests# Not an error really, but...trying to {deed} a disposed QuestSystem. Nothing happens.");
        return !_isDisposed;
    }
}

/// <summary>One of the player's groups of quests. A quest that the server has taken out of the group is kept until it is claimed.</summary>
public sealed class QuestGroupController(string id, IGameStaticModel game, IGameDynamicModel records, CallFactory calls, QuestPorts ports)
{
    readonly OrderedDictionary<string, QuestController> _quests = [];

    public IReadOnlyDictionary<string, QuestController> Quests => _quests;

    public string? TemplateId => Record?.TemplateId;

    /// <summary>Ids of the quests that the server has in this group now.</summary>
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

    /// <summary>The handler gets no quest if the group doesn't hold it, or the server refuses.</summary>
    public void ClaimWithRewards(string questId, Action<QuestController?, QuestClaimCallData?> onEnd)
    {
        if (!_quests.TryGetValue(questId, out var quest))
        {
            onEnd(null, null);
            return;
        }

        calls.Send<CallQuestsClaim>(call => (call.QuestGroup, call.QuestId) = (id, questId), Claimed, _ => onEnd(null, null));

        void Claimed(CallQuestsClaim call)
        {
            // `SyncWithServer` adds the quest again if the server still has it in the group, and perhaps with this same record.
            quest.Record.IsClaimed = true;
            _quests.Remove(questId);
            SyncWithServer();
            onEnd(quest, call.QuestGachaReward);
        }
    }

    void Add(string questId, GorvashQuestDynamicModel record)
    {
        if (game.GetQuest(record.TemplateId) is not { } definition)
        {
            Log.Error($"Unable to create quest {questId}. No static model with id {record.TemplateId} found.");
            return;
        }

        _quests[questId] = definition.resolved_at_server
            ? new QuestControllerServer(id, record, definition, ports.Listener)
            : new QuestControllerLocal(id, record, definition, ports);
        _quests[questId].RefreshProgressAll();
    }
}
