using Gorvash.Client;
using Gorvash.Client.Kernel;
using Gorvash.Engine;

namespace Gorvash.Menus;

sealed record UnreadMessagesChangedEvent : IMessageBusEvent;

/// <summary>Gives the chat screen its models, and counts what comes while that is closed.</summary>
sealed class ChatUIService(
    ChatService chat,
    ChatSettings settings,
    PartyService party,
    UserModel user,
    Preferences preferences,
    IMessageBus bus) : IInitializable, IDisposable
{
    /// <summary>
    /// The number of the newest message that was read, in the region's channel and in those of parties: who has read one hasn't read the
    /// other. A game that starts anew fetches the history again.
    /// </summary>
    static readonly Setting<long> LastReadInRegion = new("CHAT_READ", 0), LastReadInParty = new("CHAT_READ_PARTY", 0);

    readonly Dictionary<string, int> _unread = [];

    /// <summary>None outside a party.</summary>
    public string? PartyChannel => party.GetPartyChatChannel();

    /// <summary>The channel that the player is reading, where nothing is unread.</summary>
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

    /// <summary>Whether it went out.</summary>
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
