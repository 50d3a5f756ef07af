/*
 * Defines the calls about clans that `ClanSystem` sends. The properties that can only be set write
 * request parameters, under the names in `Wire.Clans`, and the abstract classes share them between
 * calls. Search calls also read the ids found from the reply.
 */
using Newtonsoft.Json;

namespace Gorvash.Shell;

abstract class ClanCall(CallContext context, string command) : CallSessionBinded(context, command)
{
    /// <summary>
    /// The value goes straight into the request and can't be read back. A property that isn't set
    /// adds no parameter, which is how an update leaves a detail unchanged.
    /// </summary>
    public string ClanId { set => AddParameter(Wire.Clans.Id, value); }
}

abstract class ClanDetailsCall(CallContext context, string command) : ClanCall(context, command)
{
    public string Description { set => AddParameter(Wire.Clans.Description, value); }

    public Dictionary<string, string> Visuals { set => AddParameter(Wire.Clans.Visuals, value); }
}

abstract class ClanSearchCall(CallContext context, string command) : CallSessionBinded(context, command)
{
    /// <summary>
    /// Ids alone; the clans themselves come in the reply's table of clans. Null if the reply has no
    /// such field, which `ClanSystem` takes as nothing found.
    /// </summary>
    [JsonProperty(Wire.Clans.Found)] public string[]? ClanIds { get; set; }
}

sealed class CallCreateClan(CallContext context) : ClanDetailsCall(context, Wire.Clans.Create)
{
    public string Name { set => AddParameter(Wire.Clans.Name, value); }
}

sealed class CallUpdateClanDetails(CallContext context) : ClanDetailsCall(context, Wire.Clans.UpdateDetails);

sealed class CallFindClan(CallContext context) : ClanSearchCall(context, Wire.Clans.Find)
{
    public string FuzzyName { set => AddParameter(Wire.Clans.FuzzyName, value); }
}

sealed class CallFindClanSuggestions(CallContext context) : ClanSearchCall(context, Wire.Clans.FindSuggestions);

sealed class CallGetClanInfo(CallContext context) : ClanCall(context, Wire.Clans.GetInfo);

sealed class CallJoinClan(CallContext context) : ClanCall(context, Wire.Clans.Join);

sealed class CallLeaveClan(CallContext context) : ClanCall(context, Wire.Clans.Leave);

sealed class CallKickPlayerFromClan(CallContext context) : ClanCall(context, Wire.Clans.Kick)
{
    public string MemberId { set => AddParameter(Wire.Clans.Member, value); }
}
