namespace Gorvash.Workshop.Quests;

/// Quests for a game that counts goals of its own on the client, and wants to hear when they are met. Nothing happens by itself:
/// call `SetActiveQuestGroups` after a reply, and refresh after whatever the checkers measure has changed.
/// The season's quests need none of this, and are in `GorvashQuestsSystem`.
sealed class QuestSystem(IGameStaticModel game, IGameDynamicModel records, CallFactory calls, QuestPorts ports) : IDisposable
{
    readonly OrderedDictionary<string, QuestGroupController> _groups = [];
    bool _isDisposed;

    /// Every group that has been active since the start.
    public IReadOnlyList<string> ActiveQuestGroupIds => _groups.Keys;

    /// Without a list, all of the player's groups are active.
    public void Initialize(IReadOnlyList<string>? groupIds = null)
    {
        _groups.Clear();
        _isDisposed = false;
        SetActiveQuestGroups(groupIds);
    }

    /// Groups that are no longer named stay held, but stop following the server.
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
