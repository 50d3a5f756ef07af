using Gorvash.Client;
using Gorvash.Client.Kernel;

namespace Gorvash.Menus;

sealed record UnreadMessagesChangedEvent : IMessageBusEvent;

/// Gives the chat screen its models, and counts what comes while that is closed.
sealed class ChatUIService(ChatService chat, ChatSettings settings, PartyService party, UserModel user, IMessageBus bus)
    : IInitializable, IDisposable
{
    readonly Dictionary<string, int> _unread = [];

    /// None outside a party.
    public string? PartyChannel => party.GetPartyChatChannel();

    /// The channel that the player is reading, where nothing is unread.
    public string? OpenChannel
    {
        get;
        set
        {
            field = value;
            if (value is not null) _unread.Remove(value);
        }
    }

    public void Initialize() => bus.Subscribe<ChatMessageReceivedEvent>(Count);

    public void Dispose() => bus.UnSubscribe<ChatMessageReceivedEvent>(Count);

    public int GetUnreadMessagesAmount(string? channel) => _unread.GetValueOrDefault(channel ?? "");

    /// Whether it went out.
    public bool SendMessage(string chatChannel, string message) => chat.PublishMessage(message, chatChannel);

    public ChatUIModel GetChatUIModel(string chatChannel) => new(
        user.Nick.Value,
        chat.GetConnectedUsersAmount(chatChannel),
        settings.MaxMessageLength,
        [.. chat.GetChannelMessages(chatChannel).Select(message => new ChatMessageUIModel(message)).Reverse()]);

    void Count(ChatMessageReceivedEvent received)
    {
        if (received.ChannelName == OpenChannel) return;

        _unread[received.ChannelName] = GetUnreadMessagesAmount(received.ChannelName) + received.Messages.Count;
        bus.Notify(new UnreadMessagesChangedEvent());
    }
}
