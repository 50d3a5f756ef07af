namespace Gorvash.Client;

/// What a channel carries, as JSON.
public sealed class ChatMessage
{
    /// A unique name. In a received message it is the real sender's, whatever the JSON said.
    public string SenderId { get; set; } = "";

    public string MessageText { get; set; } = "";

    /// The server's time at sending, in Unix seconds.
    public int TimeStamp { get; set; }
}

public sealed record MessagesHistoryModel(string EncodedMessage, ChatMessage DecodedMessage);
