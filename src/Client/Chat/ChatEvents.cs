using Gorvash.Client.Kernel;

namespace Gorvash.Client;

/// The player has got into a channel.
sealed record ChatConnectEvent : IMessageBusEvent;

sealed record ChatDisconnectEvent : IMessageBusEvent;

/// The server has gone, or is back.
public sealed record ServerAwayEvent(bool IsAway) : IMessageBusEvent;

/// Other players' messages, oldest first. A history is none that they say just now.
public sealed record ChatMessageReceivedEvent(string ChannelName, IReadOnlyList<ChatMessage> Messages, bool AreHistory)
    : IMessageBusEvent;

/// The server has passed a message of the player's on.
public sealed record ChatMessageSentEvent(string ChannelName, ChatMessage Message) : IMessageBusEvent;

/// The server refused a message of the player's, or the line broke before it answered.
public sealed record ChatMessageLostEvent(string ChannelName, string Text) : IMessageBusEvent;

/// Somebody, maybe the player, has come into a channel or left it.
public sealed record OnUserConnectedToChannel(string ChannelName, string User, bool IsConnected, int TotalUsers) : IMessageBusEvent;
