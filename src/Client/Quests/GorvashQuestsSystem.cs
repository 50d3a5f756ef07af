using System.Globalization;
using Autofac;
using Gorvash.Client.Kernel;
using Gorvash.Economy;
using Gorvash.GameData;
using Newtonsoft.Json;
using static Gorvash.Client.Kernel.ResourceEvent.EType;

namespace Gorvash.Client;

/// One of the player's quests. Replies change its record in place.
public sealed record QuestController(string GroupId, GorvashQuestDynamicModel Record, QuestStaticModel Definition)
{
    public string Id => Record.Id ?? "";

    public eQuestType Type => QuestRules.TypeOf(GroupId);

    /// How far its first goal has come.
    public int CurrentGoalValue =>
        int.TryParse(Record.VisualProgress.Row(0)?.Split('/')[0], CultureInfo.InvariantCulture, out var amount) ? amount : 0;
}

/// The quests of the current season. The server deals them, and pays them at the end of a match.
public sealed class GorvashQuestsSystem(
    GorvashGameStaticModel game,
    GorvashGameDynamicModel records,
    SeasonPassEventsSystem seasons,
    CallFactory calls,
    IAnalyticsProvider analytics) : IGameService
{
    /// For the quests that the server leaves to the client: these count from when this run of the game first saw them.
    readonly Dictionary<string, int[]> _localStarts = [];

    public GameFeature Feature => GameFeature.Quests;

    public void Initialize() => GetAllQuests();

    /// Daily, season, premium and special ones, the paid ones too. The records of earlier quests linger, but no group lists them.
    public List<QuestController> GetAllQuests() =>
    [
        .. from groupId in seasons.CurrentActiveSeasonPass?.StaticModel.QuestGroupIds() ?? []
           from id in records.QuestGroups.GetValueOrDefault(groupId)?.Quests ?? []
           let quest = Find(groupId, id)
           where quest is not null
           select quest,
    ];

    /// When the server next deals quests of this kind.
    public int NextDealOf(eQuestType type) => (seasons.CurrentActiveSeasonPass?.StaticModel.QuestGroupIds() ?? [])
        .Where(id => QuestRules.TypeOf(id) == type)
        .Min(id => records.QuestGroups.GetValueOrDefault(id)?.EndDate) ?? 0;

    /// For one that no match has paid. An id that is in none of the groups sends nothing, and neither callback runs.
    public void ClaimQuest(string id, Action? onSuccess = null, Action? onError = null)
    {
        if (GetAllQuests().Find(quest => quest.Id == id) is not { } quest) return;

        calls.Send<CallQuestsClaim>(call => (call.QuestGroup, call.QuestId) = (quest.GroupId, id), Claimed, _ => onError?.Invoke());

        void Claimed(CallBase call)
        {
            var definition = quest.Definition;
            foreach (var (resource, amount) in (definition.reward_resource ?? []).Zip(definition.reward_amount ?? []))
                analytics.SendEvent(new ResourceEvent(Addition, AnalyticsConstants.QUEST_CONTEXT, definition.id, amount, resource));

            onSuccess?.Invoke();
        }
    }

    public void Dispose() => _localStarts.Clear();

    QuestController? Find(string groupId, string id)
    {
        if (!records.Quests.TryGetValue(id, out var record))
        {
            Log.Error($"Unable to find quest {id} defined in quest group {groupId}. Ignoring");
            return null;
        }

        if (game.quests.Find(record.TemplateId) is not { } definition)
        {
            Log.Error($"Unable to create quest {id}. No static model with id {record.TemplateId} found.");
            return null;
        }

        if (!definition.resolved_at_server && !record.IsClaimed)
        {
            _localStarts.TryAdd(id, definition.StartAmounts(Statistic));
            definition.Measure(record, _localStarts[id], Statistic);
        }

        return new QuestController(groupId, record, definition);
    }

    int Statistic(string id) => records.Statistics.GetValueOrDefault(id)?.IntValue ?? 0;
}

public sealed class CallQuestsRefresh(CallContext context) : CallSessionBinded(context, Wire.RefreshQuests.Path);

public sealed class CallQuestsClaim(CallContext context) : CallSessionBinded(context, Wire.ClaimQuest.Path)
{
    public string QuestGroup { set => AddParameter(Wire.ClaimQuest.Group, value); }

    public string QuestId { set => AddParameter(Wire.ClaimQuest.Quest, value); }

    public string Variant { set => AddParameter("variant", value); }

    [JsonProperty("questGachaReward")] public QuestClaimCallData? QuestGachaReward { get; set; }
}

public sealed class QuestClaimCallData
{
    [JsonProperty("gacha")] public GachaPrizesModel[] Gacha { get; set; } = [];
}

sealed class QuestsInstaller : FeatureInstaller
{
    protected override void Load(ContainerBuilder builder) =>
        builder.RegisterType<GorvashQuestsSystem>().AsSelf().As<IGameService>().SingleInstance();
}
