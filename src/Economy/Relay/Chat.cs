using System.Text;
using System.Text.Json.Serialization;

namespace Gorvash.Economy;

public static partial class Wire
{
    public static class AddChatMessage
    {
        public const string Path = "/ChatService/AddMessage";
        public const string Channel = "channel";
        public const string Message = "message";
    }

    public static class GetChatHistory
    {
        public const string Path = "/ChatService/GetHistory";
        public const string Channel = "channel";

        // In the reply
        public const string History = "chat_history";
    }
}

/// <summary>
/// Names and limits of the chat. The region has one channel, which is open to all; each party has two, named after its room.
/// </summary>
public static class ChatProtocol
{
    public const string RegionChannel = "region";
    public const string QuickChatSuffix = "_QC";

    /// <summary>The longest text of a message, in bytes of UTF-8.</summary>
    public const int LongestText = 1024;

    public static bool IsSmall(string text) => Encoding.UTF8.GetByteCount(text) <= LongestText;
}

/// <summary>What a client asks of the chat. The answers come as <see cref="ChatReport"/>s.</summary>
[JsonDerivedType(typeof(Subscribe), 1)]
[JsonDerivedType(typeof(Unsubscribe), 2)]
[JsonDerivedType(typeof(Publish), 3)]
[JsonDerivedType(typeof(SendPrivate), 4)]
public abstract record ChatRequest
{
    /// <summary>
    /// Subscribes to a channel, and asks for up to `History` earlier messages. These must be
    /// newer than the message with the number `After`.
    /// </summary>
    public sealed record Subscribe(string Channel, int History, long After = 0) : ChatRequest;

    public sealed record Unsubscribe(string Channel) : ChatRequest;

    /// <summary>Sends a message to a channel. The sender receives it like everybody else, or gets `PublishRefused`.</summary>
    public sealed record Publish(string Channel, string Text) : ChatRequest;

    /// <summary>Sends a message to the player with this unique name. It isn't stored if that player isn't connected.</summary>
    public sealed record SendPrivate(string Receiver, string Text) : ChatRequest;
}

/// <summary>What the chat tells a client. Senders and users are unique names from their tickets, so nobody can fake them.</summary>
[JsonDerivedType(typeof(Subscribed), 1)]
[JsonDerivedType(typeof(Unsubscribed), 2)]
[JsonDerivedType(typeof(UserSubscribed), 3)]
[JsonDerivedType(typeof(UserUnsubscribed), 4)]
[JsonDerivedType(typeof(Messages), 5)]
[JsonDerivedType(typeof(PublishRefused), 6)]
[JsonDerivedType(typeof(PrivateMessage), 7)]
[JsonDerivedType(typeof(Absent), 8)]
public abstract record ChatReport
{
    /// <summary>
    /// The client has joined a channel. The history follows. In the region's channel, which may have thousands of users, `Users` has only
    /// the client itself, and nobody is told who comes and goes.
    /// </summary>
    public sealed record Subscribed(string Channel, IReadOnlyList<string> Users) : ChatReport;

    /// <summary>The client is not in the channel, because it asked for that, has left the channel's party, or was not let in.</summary>
    public sealed record Unsubscribed(string Channel, RelayRefusal? Code = null) : ChatReport;

    public sealed record UserSubscribed(string Channel, string User) : ChatReport;

    public sealed record UserUnsubscribed(string Channel, string User) : ChatReport;

    /// <summary>
    /// Messages of a channel, the oldest first. If `AreHistory` is true, they are from before the
    /// client came, or from a time without a connection.
    /// </summary>
    public sealed record Messages(string Channel, IReadOnlyList<ChatLine> Lines, bool AreHistory = false) : ChatReport;

    public sealed record PublishRefused(string Channel, RelayRefusal Code) : ChatReport;

    public sealed record PrivateMessage(string Sender, string Text) : ChatReport;

    /// <summary>
    /// The receiver of a private message isn't connected. If `HasLostTouch` is true, their line fell silent, and their game may still run.
    /// </summary>
    public sealed record Absent(string User, bool HasLostTouch = false) : ChatReport;
}

/// <summary>One message of a channel. Later messages have higher numbers, across all channels.</summary>
public sealed record ChatLine(long Number, string Sender, string Text);
