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

/// <summary>The channels that there are: the region's, which is open to all, and two for each party, named after its room.</summary>
public static class ChatProtocol
{
    public const string RegionChannel = "region";
    public const string QuickChatSuffix = "_QC";

    /// <summary>In bytes.</summary>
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
    /// <summary>With at most `History` earlier messages, of those that are newer than the one numbered `After`.</summary>
    public sealed record Subscribe(string Channel, int History, long After = 0) : ChatRequest;

    public sealed record Unsubscribe(string Channel) : ChatRequest;

    /// <summary>Either comes back like everybody's messages, or is refused.</summary>
    public sealed record Publish(string Channel, string Text) : ChatRequest;

    /// <summary>To a unique name. Nothing is kept for somebody who is not there.</summary>
    public sealed record SendPrivate(string Receiver, string Text) : ChatRequest;
}

/// <summary>What the chat tells a client. Senders and users are unique names from their tickets, so they can be believed.</summary>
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
    /// <summary>The history follows. Of the region's users, who may be thousands, nobody is told.</summary>
    public sealed record Subscribed(string Channel, IReadOnlyList<string> Users) : ChatReport;

    /// <summary>The client asked for it, has left the channel's party, or was not let in.</summary>
    public sealed record Unsubscribed(string Channel, RelayRefusal? Code = null) : ChatReport;

    public sealed record UserSubscribed(string Channel, string User) : ChatReport;

    public sealed record UserUnsubscribed(string Channel, string User) : ChatReport;

    /// <summary>Oldest first. A history was said before the client came, or while its line was dead.</summary>
    public sealed record Messages(string Channel, IReadOnlyList<ChatLine> Lines, bool AreHistory = false) : ChatReport;

    public sealed record PublishRefused(string Channel, RelayRefusal Code) : ChatReport;

    public sealed record PrivateMessage(string Sender, string Text) : ChatReport;

    /// <summary>A private message found nobody.</summary>
    public sealed record Absent(string User) : ChatReport;
}

/// <summary>One message of a channel. Later ones have higher numbers, in whichever channel.</summary>
public sealed record ChatLine(long Number, string Sender, string Text);
