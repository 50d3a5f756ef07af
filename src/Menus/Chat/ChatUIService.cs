using Gorvash.Client;
using Gorvash.Client.Kernel;
using Gorvash.Engine;

namespace Gorvash.Menus;

sealed record UnreadMessagesChangedEvent : IMessageBusEvent;

/// <summary>Creates the chat screen's models, and counts the messages that the player has yet to read.</summary>
sealed class ChatUIService(
    ChatService chat,
    ChatSettings settings,
    PartyService party,
    UserModel user,
    Preferences preferences,
    IMessageBus bus) : IInitializable, IDisposable
{
    /// <summary>
    /// The number of the newest message that was read, one for the region's channel and one for the channels of parties, which are read
    /// independently. They are saved because the game fetches old messages again after a restart, and must not count them as unread.
    /// </summary>
    static readonly Setting<long> LastReadInRegion = new("CHAT_READ", 0), LastReadInParty = new("CHAT_READ_PARTY", 0);

    readonly Dictionary<string, int> _unread = [];

    /// <summary>The name of the party's channel, or null if the player is in no party.</summary>
    public string? PartyChannel => party.GetPartyChatChannel();

    /// <summary>The channel that the player is reading, or null. Its messages never count as unread.</summary>
    public string? OpenChannel
    {
        get;
        set
        {
            field = value;
            if (value is null) return;

            _unread.Remove(value);
            NoteRead(value);
        }
    }

    public void Initialize() => bus.Subscribe<ChatMessageReceivedEvent>(Count);

    public void Dispose() => bus.UnSubscribe<ChatMessageReceivedEvent>(Count);

    public int GetUnreadMessagesAmount(string? channel) => _unread.GetValueOrDefault(channel ?? "");

    /// <summary>Returns whether the message was sent.</summary>
    public bool SendMessage(string chatChannel, string message) => chat.PublishMessage(message, chatChannel);

    public ChatUIModel GetChatUIModel(string chatChannel) => new(
        user.Nick.Value,
        chat.GetConnectedUsersAmount(chatChannel),
        settings.MaxMessageLength,
        [.. chat.GetChannelMessages(chatChannel).Select(message => new ChatMessageUIModel(message)).Reverse()]);

    void Count(ChatMessageReceivedEvent received)
    {
        if (received.ChannelName == OpenChannel)
        {
            NoteRead(OpenChannel);
            return;
        }

        var lastRead = preferences.Get(LastReadIn(received.ChannelName));
        var unread = received.Messages.Count(message => message.Number == 0 || message.Number > lastRead);
        _unread[received.ChannelName] = GetUnreadMessagesAmount(received.ChannelName) + unread;
        bus.Notify(new UnreadMessagesChangedEvent());
    }

    void NoteRead(string channel)
    {
        var lastRead = LastReadIn(channel);
        if (chat.GetLastMessage(channel) is not { } last || last.Number <= preferences.Get(lastRead)) return;

        preferences.Set(lastRead, last.Number);
        preferences.TrySave();
    }

    Setting<long> LastReadIn(string channel) => channel == settings.ChatRegion ? LastReadInRegion : LastReadInParty;
}
