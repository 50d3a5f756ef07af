using Gorvash.Economy;
using Newtonsoft.Json;

namespace Gorvash.Client;

/// Shows whether the server can be reached. It needs no session.
public sealed class CallEcho(CallContext context) : CallBase(context, Wire.Echo.Path)
{
    public string Voice { set => AddParameter(Wire.Echo.Voice, value); }

    [JsonProperty(Wire.Echo.Message)] public string Message { get; set; } = "";
}
