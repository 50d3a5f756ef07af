/*
 * Defines the server calls that refresh and claim quests. Setters on the claim write request
 * parameters, and its attributed property takes the prizes from the reply.
 */
using Gorvash.Economy;
using Newtonsoft.Json;

namespace Gorvash.Client;

public sealed class CallQuestsRefresh(CallContext context) : CallSessionBinded(context, Wire.RefreshQuests.Path);

public sealed class CallQuestsClaim(CallContext context) : CallSessionBinded(context, Wire.ClaimQuest.Path)
{
    public string QuestGroup { set => AddParameter(Wire.ClaimQuest.Group, value); }

    public string QuestId { set => AddParameter(Wire.ClaimQuest.Quest, value); }

    public string Variant { set => AddParameter("variant", value); }

    /// <summary>
    /// Stays null if the reply lacks this field.
    /// </summary>
    [JsonProperty("questGachaReward")] public QuestClaimCallData? QuestGachaReward { get; set; }
}

public sealed class QuestClaimCallData
{
    [JsonProperty("gacha")] public GachaPrizesModel[] Gacha { get; set; } = [];
}
