using Gorvash.Client.Kernel;

namespace Gorvash.Client;

/// <summary>The player has got into a channel.</summary>
sealed record ChatConnectEvent : IMessageBusEvent;

/// <summary>The connection to the chat is lost. Other clients' commands can be lost too, until it is back.</summary>
public sealed record ChatDisconnectEvent : IMessageBusEvent;

/// <summary>The server has stopped answering, or answers again.</summary>
public sealed record ServerAwayEvent(bool IsAway) : IMessageBusEvent;

/// <summary>Messages of other players, oldest first. `AreHistory` is true for earlier ones, sent to a player who joins.</summary>
public sealed record ChatMessageReceivedEvent(string ChannelName, IReadOnlyList<ChatMessage> Messages, bool AreHistory)
    : IMessageBusEvent;

/// <summary>The server has delivered one of the player's messages to the channel.</summary>
public sealed record ChatMessageSentEvent(string ChannelName, ChatMessage Message) : IMessageBusEvent;

/// <summary>The server refused a message of the player's, or the line broke before it answered.</summary>
public sealed record ChatMessageLostEvent(string ChannelName, string Text) : IMessageBusEvent;

/// <summary>A user has joined or left a channel. `User` is a unique name, and can be the player's own.</summary>
public sealed record OnUserConnectedToChannel(string ChannelName, string User, bool IsConnected, int TotalUsers) : IMessageBusEvent;
