using System.Globalization;
using Gorvash.Economy;
using Gorvash.GameData;

namespace Gorvash.Client;

/// <summary>One quest, counted by the client or by the server.</summary>
public abstract class QuestController(string groupId, GorvashQuestDynamicModel record, QuestStaticModel definition)
{
    /// <summary>The player's progress in the quest. Server replies change this object in place.</summary>
    public GorvashQuestDynamicModel Record { get; protected set; } = record;

    public QuestStaticModel Definition => definition;

    public string GroupId => groupId;

    public eQuestType Type => QuestRules.GetQuestType(groupId);

    public string Id => Record.Id ?? "";

    public bool IsCompleted => Record.IsCompleted;

    public bool IsClaimed => Record.IsClaimed;

    /// <summary>Progress of the first goal: 3 if 3 of 10 are done.</summary>
    public int CurrentGoalValue =>
        int.TryParse(Record.VisualProgress.Row(0)?.Split('/')[0], CultureInfo.InvariantCulture, out var amount) ? amount : 0;

    public virtual void SyncWithServer(GorvashQuestDynamicModel latest) { }

    public virtual void RefreshProgressAll() { }

    public virtual void Save() { }
}

/// <summary>A quest that the server measures. Reports its completion once, unless it was complete from the beginning.</summary>
sealed class QuestControllerServer(
    string groupId, GorvashQuestDynamicModel record, QuestStaticModel definition, IQuestEventListener? listener)
    : QuestController(groupId, record, definition)
{
    bool _hasNotifiedCompleted = record.IsCompleted;

    public override void SyncWithServer(GorvashQuestDynamicModel latest)
    {
        Record = latest;
        if (_hasNotifiedCompleted || !IsCompleted) return;

        _hasNotifiedCompleted = true;
        listener?.OnQuestComplete(this);
    }
}

/// <summary>A quest that this client measures. A goal without a checker stays at 0, and a goal whose value drops is open again.</summary>
sealed class QuestControllerLocal : QuestController
{
    readonly QuestPorts _ports;
    readonly GoalChecker?[] _checkers;

    public QuestControllerLocal(string groupId, GorvashQuestDynamicModel dealt, QuestStaticModel definition, QuestPorts ports)
        : base(groupId, dealt, definition)
    {
        _ports = ports;
        _checkers = Array.ConvertAll(definition.goal_check ?? [], FindChecker);
        Record = ports.Persistence.LoadQuest(Id) ?? OwnRecord(dealt);
    }

    public override void RefreshProgressAll()
    {
        var wasCompleted = IsCompleted;
        var before = Record.Progress ?? [];
        Definition.Measure(Record, goal => _checkers[goal] is null ? 0 : GetActualAmount(goal) - Record.GoalStartAmount.Row(goal));

        foreach (var (goal, progress) in Record.Progress!.Index())
            if (progress >= 1 && before.ElementAtOrDefault(goal) < 1) _ports.Listener?.OnQuestGoalCompleted(this, goal);
        if (IsCompleted && !wasCompleted) _ports.Listener?.OnQuestComplete(this);
    }

    public override void Save() => _ports.Persistence.SaveQuest(Id, Record);

    GoalChecker? FindChecker(string check)
    {
        if (!_ports.GoalCheckers.TryGetValue(check, out var checker))
            Log.Error($"QuestController GoalChecker {check} can't be initialized (not found?), in quest {Definition.id}");
        return checker;
    }

    int GetActualAmount(int goal) => _checkers[goal]?.Invoke(Definition.goal_parameter.Row(goal)) ?? 0;

    /// <summary>Copies the server's record and adds this client's start amounts, which server replies would overwrite there.</summary>
    GorvashQuestDynamicModel OwnRecord(GorvashQuestDynamicModel dealt) => new()
    {
        Id = dealt.Id,
        TemplateId = dealt.TemplateId,
        StartTime = dealt.StartTime,
        EndTime = dealt.EndTime,
        Progress = dealt.Progress?.ToArray(),
        IsCompleted = dealt.IsCompleted,
        IsClaimed = dealt.IsClaimed,
        GoalStartAmount = [.. _checkers.Select((_, goal) => Definition.goal_context.Row(goal) switch
        {
            QuestRules.SCOPE_GLOBAL => 0,
            QuestRules.SCOPE_QUEST => GetActualAmount(goal),
            _ => dealt.GoalStartAmount.Row(goal),
        })],
    };
}
