/*
 * Requests that reload the player's inbox, delete one message or claim what is attached to it.
 * Delete and claim pick the message by the id set before the call.
 */
using Gorvash.Economy;
using Newtonsoft.Json;

namespace Gorvash.Client.Backend;

public sealed class CallInBoxRefresh(CallContext context, PlayerModels models) : CallWithData(context, models, "/InBox/Refresh");

public sealed class CallInBoxDelete(CallContext context, PlayerModels models) : CallWithData(context, models, "/InBox/Delete")
{
    public string MessageId { set => AddParameter("message_id", value); }
}

public sealed class CallInBoxClaim(CallContext context, PlayerModels models) : CallWithData(context, models, "/InBox/Claim")
{
    public string MessageId { set => AddParameter("message_id", value); }

    /// <summary>
    /// Filled from the reply; it stays an empty array when the reply has no prizes.
    /// </summary>
    [JsonProperty("prizes")] public GachaPrizesModel[] Prizes { get; set; } = [];
}
