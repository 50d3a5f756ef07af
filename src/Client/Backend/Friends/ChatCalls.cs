/*
 * Two calls for a chat channel: one posts a message, the other fetches the history.
 */
using Newtonsoft.Json;

namespace Gorvash.Client.Backend;

sealed class CallAddMessage(CallContext context) : CallSessionBinded(context, "/ChatService/AddMessage")
{
    public string Message { set => AddParameter("message", value); }

    public string Channel { set => AddParameter("channel", value); }
}

sealed class CallGetHistory(CallContext context) : CallSessionBinded(context, "/ChatService/GetHistory")
{
    public string Channel { set => AddParameter("channel", value); }

    /// <summary>
    /// Remains an empty array if the reply has no `chat_history`.
    /// </summary>
    [JsonProperty("chat_history")] public string[] ChatHistory { get; set; } = [];
}
