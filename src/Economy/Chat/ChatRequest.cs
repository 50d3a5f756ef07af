using System.Text.Json.Serialization;

namespace Gorvash.Economy;

/// What a client asks of the chat. The answers come as <see cref="ChatReport"/>s.
[JsonDerivedType(typeof(Subscribe), 1)]
[JsonDerivedType(typeof(Unsubscribe), 2)]
[JsonDerivedType(typeof(Publish), 3)]
[JsonDerivedType(typeof(SendPrivate), 4)]
public abstract record ChatRequest
{
    /// With at most `History` earlier messages, of those that are newer than the one numbered `After`.
    public sealed record Subscribe(string Channel, int History, long After = 0) : ChatRequest;

    public sealed record Unsubscribe(string Channel) : ChatRequest;

    /// Either comes back like everybody's messages, or is refused.
    public sealed record Publish(string Channel, string Text) : ChatRequest;

    /// To a unique name. Nothing is kept for somebody who is not there.
    public sealed record SendPrivate(string Receiver, string Text) : ChatRequest;
}
