using Gorvash.Economy;
using Newtonsoft.Json;

namespace Gorvash.Client;

sealed class CallRelayTicket(CallContext context) : CallSessionBinded(context, Wire.RelayTicket.Path)
{
    /// The chat's tries must not hold up what the player asks for.
    public override ePriority Priority => IsQuiet ? ePriority.PRIORITY_NOW : ePriority.PRIORITY_NORMAL;

    [JsonProperty(Wire.RelayTicket.Ticket)] public string Ticket { get; set; } = "";

    [JsonProperty(Wire.RelayTicket.Port)] public int Port { get; set; }
}
