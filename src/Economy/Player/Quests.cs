using Newtonsoft.Json;
using R3;

namespace Gorvash.Economy;

public static partial class Wire
{
    public static class RefreshQuests
    {
        public const string Path = "/Quests/Refresh";
    }

    public static class ClaimQuest
    {
        public const string Path = "/Quests/Claim";
        public const string Group = "quest_group";
        public const string Quest = "quest_id";
    }
}

/// <summary>The player's state of one quest. The lists have one entry per goal.</summary>
public class QuestDynamicModel
{
    [JsonProperty("id")] public string? Id { get; set; }
    [JsonProperty("template_id")] public string? TemplateId { get; set; }
    [JsonProperty("start_time")] public int StartTime { get; set; }
    [JsonProperty("progress")] public float[]? Progress { get; set; }
    [JsonProperty("visual_progress")] public string[]? VisualProgress { get; set; }
    [JsonProperty("goal_start_amount")] public int[]? GoalStartAmount { get; set; }
    [JsonProperty("goal_completed")] public bool[]? GoalCompleted { get; set; }

    readonly ReactiveProperty<bool> _completed = new(), _claimed = new();
    bool _alreadySubscribed;

    [JsonProperty("is_completed")]
    public bool IsCompleted { get => _completed.Value; set => _completed.Value = value; }

    [JsonProperty("is_claimed")]
    public bool IsClaimed { get => _claimed.Value; set => _claimed.Value = value; }

    public IDisposable SubscribeToCompletion(Action<bool> handler) => _completed.Subscribe(handler);

    public IDisposable SubscribeToClaimed(Action<bool> handler) => _claimed.Subscribe(handler);

    /// <summary>Announces the quest's id whenever it becomes completed, and at once if it is. Only the first call counts.</summary>
    public void InitSubscriptions(Action<string?> announceCompleted)
    {
        if (_alreadySubscribed) return;

        _alreadySubscribed = true;
        _completed.Where(isCompleted => isCompleted).Subscribe(_ => announceCompleted(Id));
    }
}

/// <summary>A quest of this game, which expires.</summary>
public sealed class GorvashQuestDynamicModel : QuestDynamicModel
{
    [JsonProperty("end_time")] public int EndTime { get; set; }
}

/// <summary>The player's state of a group of quests.</summary>
public sealed class QuestGroupDynamicModel
{
    [JsonProperty("id")] public string? Id { get; set; }
    [JsonProperty("template_id")] public string? TemplateId { get; set; }
    [JsonProperty("start_date")] public int StartDate { get; set; }

    /// <summary>The time at which the group gets new quests.</summary>
    [JsonProperty("end_date")] public int EndDate { get; set; }

    [JsonProperty("quests")] public string[]? Quests { get; set; }
}
