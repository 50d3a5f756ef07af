using Gorvash.Client.Online;

namespace Gorvash.Menus;

/// There while a party has somebody to talk to.
sealed class ChatLobbyEntry() : LobbyEntry<ChatMenuController>(LobbyPlace.Chat)
{
    public required ChatUIService Service { private get; init; }

    public required RelayClient Relay { private get; init; }

    public override bool IsAvailable => Service.PartyChannel is not null && Relay.PlayersInRoom.Count > 1;

    protected override Node[] Alerts => [Badges.Count().When<PartyChatsAmountAlertIndicatorWidgetCondition>()];

    public override void SubscribeToEvents() => Lobby.On<UnreadMessagesChangedEvent>(_ => Lobby.Menu.Node.RefreshAlerts());
}

sealed class PartyChatsAmountAlertIndicatorWidgetCondition(ChatUIService chat) : IAlertIndicatorCondition
{
    public bool ShouldIndicatorBeVisible => GetAlertAmount() > 0;

    public int GetAlertAmount() => chat.GetUnreadMessagesAmount(chat.PartyChannel);
}
