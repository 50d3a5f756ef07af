/*
 * Offers the chat in the lobby once the party's room holds a second player: an amount of 1 hides
 * it, 2 shows it. Its badge counts the unread messages of the party's channel and is refreshed by
 * UnreadMessagesChangedEvent.
 */
using Gorvash.Client;

namespace Gorvash.Menus;

/// There while a party has somebody to talk to.
sealed class ChatLobbyEntry() : LobbyEntry<ChatMenuController>(LobbyPlace.Chat)
{
    public required PartyService Party { private get; init; }

    public override bool IsAvailable => Party.PlayersInRoomAmount > 1;

    protected override Node[] Alerts => [Badges.Count().When<PartyChatsAmountAlertIndicatorWidgetCondition>()];

    public override void SubscribeToEvents() => Lobby.On<UnreadMessagesChangedEvent>(_ => Lobby.Menu.Node.RefreshAlerts());
}

sealed class PartyChatsAmountAlertIndicatorWidgetCondition(ChatUIService chat) : IAlertIndicatorCondition
{
    public bool ShouldIndicatorBeVisible => GetAlertAmount() > 0;

    public int GetAlertAmount() => chat.GetUnreadMessagesAmount(chat.PartyChannel);
}
