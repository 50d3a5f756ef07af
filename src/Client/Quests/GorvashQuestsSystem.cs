using Autofac;
using Gorvash.Client.Kernel;
using Gorvash.Economy;
using Gorvash.GameData;
using Newtonsoft.Json;
using static Gorvash.Client.Kernel.ResourceEvent.EType;

namespace Gorvash.Client;

/// <summary>The quests of the current season. The server deals them, and pays them at the end of a match.</summary>
public sealed class GorvashQuestsSystem(
    GorvashGameStaticModel game,
    GorvashGameDynamicModel records,
    SeasonPassEventsSystem seasons,
    CallFactory calls,
    IAnalyticsProvider analytics) : IGameService
{
    readonly QuestSystem _quests = new(game, records, calls, new QuestPorts(
        new Dictionary<string, GoalChecker>
        {
            ["CHECK_STATISTIC"] = id => StatisticIn(records, id),
            ["CHECK_SEASON_PASS_STATISTIC"] = id => StatisticIn(records, id),
        },
        new GorvashQuestPersistentService()));

    public GameFeature Feature => GameFeature.Quests;

    /// <summary>Ids of all quest groups of the season, including premium ones that the player hasn't paid for.</summary>
    IReadOnlyList<string> ActiveQuestGroups => [.. seasons.CurrentActiveSeasonPass?.StaticModel.QuestGroupIds() ?? []];

    public void Initialize() => _quests.Initialize(ActiveQuestGroups);

    /// <summary>Returns the quests that are in the groups now. Older quests still have records, but are in no group.</summary>
    public List<QuestController> GetAllQuests()
    {
        var groupIds = ActiveQuestGroups;
        _quests.SetActiveQuestGroups(groupIds);
        if (_quests.ActiveQuestGroupIds.Count > 0)
        {
            _quests.RefreshAllGroups();
            _quests.Save();
        }

        return
        [
            .. from dealt in groupIds.Select(_quests.GetQuestGroup).OfType<QuestGroupController>()
               from id in dealt.QuestsOrder
               where dealt.Quests.ContainsKey(id)
               select dealt.Quests[id],
        ];
    }

    /// <summary>Returns the time at which the server next chooses quests of this type, in Unix seconds. 0 if there are none.</summary>
    public int GetEndTime(eQuestType type) => ActiveQuestGroups
        .Where(id => QuestRules.GetQuestType(id) == type)
        .Min(id => records.QuestGroups.GetValueOrDefault(id)?.EndDate) ?? 0;

    /// <summary>Claims a quest that no match has paid for. If no group has the quest, sends nothing and calls neither callback.</summary>
    public void ClaimQuest(string id, Action? onSuccess = null, Action? onError = null)
    {
        if (GetAllQuests().Find(quest => quest.Id == id) is { } quest) _quests.GetQuestGroup(quest.GroupId)!.ClaimWithRewards(id, OnAnswer);

        void OnAnswer(QuestController? claimed, QuestClaimCallData? prizes)
        {
            if (claimed is null)
            {
                onError?.Invoke();
                return;
            }

            var definition = claimed.Definition;
            foreach (var (resource, amount) in (definition.reward_resource ?? []).Zip(definition.reward_amount ?? []))
                analytics.SendEvent(new ResourceEvent(Addition, AnalyticsConstants.QUEST_CONTEXT, definition.id, amount, resource));

            onSuccess?.Invoke();
        }
    }

    public void Dispose() => _quests.Dispose();

    static int StatisticIn(GorvashGameDynamicModel records, string id) => records.Statistics.GetValueOrDefault(id)?.IntValue ?? 0;
}

public sealed class CallQuestsRefresh(CallContext context) : CallSessionBinded(context, Wire.RefreshQuests.Path);

public class CallQuestsClaim(CallContext context) : CallSessionBinded(context, Wire.ClaimQuest.Path)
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
