using Newtonsoft.Json;

namespace Gorvash.Client.Backend;

/// Shows whether the server can be reached. It needs no session.
public sealed class CallEcho(CallContext context) : CallBase(context, "echo")
{
    public string Voice { set => AddParameter("voice", value); }

    [JsonProperty("message")] public string Message { get; set; } = "";
}
