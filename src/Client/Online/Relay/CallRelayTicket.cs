using Gorvash.Client.Backend;
using Gorvash.Economy;
using Newtonsoft.Json;

namespace Gorvash.Client.Online;

sealed class CallRelayTicket(CallContext context) : CallSessionBinded(context, Wire.RelayTicket.Path)
{
    [JsonProperty(Wire.RelayTicket.Ticket)] public string Ticket { get; set; } = "";

    [JsonProperty(Wire.RelayTicket.Port)] public int Port { get; set; }
}
