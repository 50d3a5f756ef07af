/*
 * Requests that reload the quests or claim the reward of one quest, which is picked by group, id
 * and variant. A claim may bring gacha prizes along in a nested object.
 */
using Gorvash.Economy;
using Newtonsoft.Json;

namespace Gorvash.Client.Backend;

public sealed class CallQuestsRefresh(CallContext context) : CallSessionBinded(context, "/Quests/Refresh");

public sealed class CallQuestsClaim(CallContext context) : CallSessionBinded(context, "/Quests/Claim")
{
    public string QuestGroup { set => AddParameter("quest_group", value); }

    public string QuestId { set => AddParameter("quest_id", value); }

    public string Variant { set => AddParameter("variant", value); }

    /// <summary>
    /// Null when the reply has no such reward, so check it before reading Gacha.
    /// </summary>
    [JsonProperty("questGachaReward")] public QuestClaimCallData? QuestGachaReward { get; set; }
}

public sealed class QuestClaimCallData
{
    [JsonProperty("gacha")] public GachaPrizesModel[] Gacha { get; set; } = [];
}
