/*
 * Defines the inbox requests, each handing its path to the session-bound base call. The write-only
 * ids go straight into the call's parameters, so they have to be set before the call is sent.
 */
using Gorvash.Economy;
using Newtonsoft.Json;

namespace Gorvash.Client;

public sealed class CallInBoxRefresh(CallContext context) : CallSessionBinded(context, Wire.RefreshInBox.Path);

public sealed class CallInBoxDelete(CallContext context) : CallSessionBinded(context, Wire.DeleteMessage.Path)
{
    public string MessageId { set => AddParameter(Wire.DeleteMessage.MessageId, value); }
}

public sealed class CallInBoxClaim(CallContext context) : CallSessionBinded(context, "/InBox/Claim")
{
    public string MessageId { set => AddParameter("message_id", value); }

    [JsonProperty(Wire.Prizes)] public GachaPrizesModel[] Prizes { get; set; } = [];
}
