using Gorvash.Client.Kernel;

namespace Gorvash.Client;

/// <summary>The player has got into a channel.</summary>
sealed record ChatConnectEvent : IMessageBusEvent;

sealed record ChatDisconnectEvent : IMessageBusEvent;

/// <summary>The server has gone, or is back.</summary>
public sealed record ServerAwayEvent(bool IsAway) : IMessageBusEvent;

/// <summary>Other players' messages, oldest first. A history is none that they say just now.</summary>
public sealed record ChatMessageReceivedEvent(string ChannelName, IReadOnlyList<ChatMessage> Messages, bool AreHistory)
    : IMessageBusEvent;

/// <summary>The server has passed a message of the player's on.</summary>
public sealed record ChatMessageSentEvent(string ChannelName, ChatMessage Message) : IMessageBusEvent;

/// <summary>The server refused a message of the player's, or the line broke before it answered.</summary>
public sealed record ChatMessageLostEvent(string ChannelName, string Text) : IMessageBusEvent;

/// <summary>Somebody, maybe the player, has come into a channel or left it.</summary>
public sealed record OnUserConnectedToChannel(string ChannelName, string User, bool IsConnected, int TotalUsers) : IMessageBusEvent;
