/*
 * Binds the chat screen to the channel that the party had when the screen opened. That name stays
 * in _channel: sending uses it, events of other channels are dropped by it, and Tick closes the
 * screen when the party's channel differs from it. The service's OpenChannel follows what the
 * player can really read, so it is set on show and on focus, and cleared while the chat is covered
 * or hidden.
 */
using Gorvash.Client;
using Gorvash.Client.Kernel;

namespace Gorvash.Menus;

/// <summary>The party's chat. It closes when the player is no longer in that party.</summary>
sealed class ChatMenuController(ChatUIService service) : GorvashMenuController<ChatMenuView>(ChatMenuLayout.Build), ITickable
{
    string _channel = "";

    public override void OnMenuShowStarted()
    {
        // The service's setter also drops the channel's unread count and saves its newest message
        // as read.
        service.OpenChannel = _channel = service.PartyChannel ?? "";
        Menu.SetData(service.GetChatUIModel(_channel));
    }

    public override void OnGainFocus()
    {
        // Tick has cleared this while the chat was covered. Setting it again also marks as read
        // what arrived meanwhile.
        service.OpenChannel = _channel;
        Menu.Field.StartEditing();
    }

    public void Tick(float deltaTime)
    {
        if (!IsOpen) return;

        // While another screen covers the chat, or a match, the player can't read it.
        if (UISystem.TopMostMenu != Menu) service.OpenChannel = null;
        else if (Menu.HasFocus && service.PartyChannel != _channel) HideWhenPossible();
    }

    protected override void SubscribeToEventsInternal()
    {
        On(Menu.MessageSubmitted, Send);
        On<OnUserConnectedToChannel>(change => IfHere(change.ChannelName)?.ShowConnectedUsers(change.TotalUsers));
        On<ChatMessageSentEvent>(sent => IfHere(sent.ChannelName)?.OnMessageSent(new ChatMessageUIModel(sent.Message)));
        On<ChatMessageLostEvent>(lost => IfHere(lost.ChannelName)?.ShowNotSent(lost.Text, "UI_CHAT_LOST"));
        On<ChatMessageReceivedEvent>(received =>
        {
            foreach (var message in received.Messages) IfHere(received.ChannelName)?.OnMessageReceived(new ChatMessageUIModel(message));
        });
    }

    /// <summary>
    /// Without this, messages that arrive after closing would still be taken as read.
    /// </summary>
    protected override void PreHide() => service.OpenChannel = null;

    /// <summary>
    /// For another channel the result is null, so the callers' `?.` skips the whole call.
    /// </summary>
    ChatMenuView? IfHere(string channel) => channel == _channel ? Menu : null;

    void Send(string text)
    {
        // The view has emptied its field before this runs, so a refused text is handed back to it.
        // A sent one appears only with ChatMessageSentEvent.
        if (!service.SendMessage(_channel, text)) Menu.ShowNotSent(text, "UI_CHAT_NOT_CONNECTED");
    }
}

/// <summary>The chat's button in the lobby. It is there while the party has at least two players.</summary>
sealed class ChatLobbyEntry() : LobbyEntry<ChatMenuController>(LobbyPlace.Chat)
{
    [Inject] public PartyService Party { private get; init; } = null!;

    public override bool IsAvailable => Party.PlayersInRoomAmount > 1;

    protected override Node[] Alerts => [Badges.Count().When<PartyChatsAmountAlertIndicatorWidgetCondition>()];

    public override void SubscribeToEvents() => Lobby.On<UnreadMessagesChangedEvent>(_ => Lobby.Menu.Node.RefreshAlerts());
}

sealed class PartyChatsAmountAlertIndicatorWidgetCondition(ChatUIService chat) : IAlertIndicatorCondition
{
    public bool ShouldIndicatorBeVisible => GetAlertAmount() > 0;

    public int GetAlertAmount() => chat.GetUnreadMessagesAmount(chat.PartyChannel);
}
