/*
 * Defines the chat calls that post a message to a channel and fetch a channel's history, where
 * setting a property adds a request parameter.
 */
using Gorvash.Economy;
using Newtonsoft.Json;

namespace Gorvash.Client;

sealed class CallAddMessage(CallContext context) : CallSessionBinded(context, Wire.AddChatMessage.Path)
{
    public string Message { set => AddParameter(Wire.AddChatMessage.Message, value); }

    public string Channel { set => AddParameter(Wire.AddChatMessage.Channel, value); }
}

sealed class CallGetHistory(CallContext context) : CallSessionBinded(context, Wire.GetChatHistory.Path)
{
    public string Channel { set => AddParameter(Wire.GetChatHistory.Channel, value); }

    /// <summary>
    /// Filled from the reply, and stays empty if that lacks the field.
    /// </summary>
    [JsonProperty(Wire.GetChatHistory.History)] public string[] ChatHistory { get; set; } = [];
}
