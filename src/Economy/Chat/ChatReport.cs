using System.Text.Json.Serialization;

namespace Gorvash.Economy;

/// What the chat tells a client. Senders and users are unique names from their tickets, so they can be believed.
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
    /// The history follows as ordinary batches. Of the region's users, who may be thousands, nobody is told.
    public sealed record Subscribed(string Channel, IReadOnlyList<string> Users) : ChatReport;

    /// The client asked for it, has left the channel's party, or was not let in.
    public sealed record Unsubscribed(string Channel, RelayRefusal? Code = null) : ChatReport;

    public sealed record UserSubscribed(string Channel, string User) : ChatReport;

    public sealed record UserUnsubscribed(string Channel, string User) : ChatReport;

    /// Oldest first.
    public sealed record Messages(string Channel, IReadOnlyList<ChatLine> Lines) : ChatReport;

    public sealed record PublishRefused(string Channel, RelayRefusal Code) : ChatReport;

    public sealed record PrivateMessage(string Sender, string Text) : ChatReport;

    /// A private message found nobody.
    public sealed record Absent(string User) : ChatReport;
}

/// One message of a channel. Later ones have higher numbers, in whichever channel.
public sealed record ChatLine(long Number, string Sender, string Text);
