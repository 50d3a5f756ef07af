using Gorvash.Economy;
using Newtonsoft.Json;

namespace Gorvash.Client.Backend;

public sealed class CallQuestsRefresh(CallContext context, PlayerModels models) : CallWithData(context, models, "/Quests/Refresh");

public sealed class CallQuestsClaim(CallContext context, PlayerModels models) : CallWithData(context, models, "/Quests/Claim")
{
    public string QuestGroup { set => AddParameter("quest_group", value); }

    public string QuestId { set => AddParameter("quest_id", value); }

    public string Variant { set => AddParameter("variant", value); }

    [JsonProperty("questGachaReward")] public QuestClaimCallData? QuestGachaReward { get; set; }
}

public sealed class QuestClaimCallData
{
    [JsonProperty("gacha")] public GachaPrizesModel[] Gacha { get; set; } = [];
}
