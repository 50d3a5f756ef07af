using Gorvash.Client;

namespace Gorvash.Menus;

/// Phrases travel as their keys, so that each member reads them in their own language.
sealed class QuickChatUIService(ChatService chat, PartyService party)
{
    /// In the order of their buttons.
    public static readonly IReadOnlyList<string> Phrases =
    [
        "UI_QUICK_HELLO", "UI_QUICK_READY", "UI_QUICK_WAIT", "UI_QUICK_GO",
        "UI_QUICK_WELL_PLAYED", "UI_QUICK_REVENGE", "UI_QUICK_LAST_ONE", "UI_QUICK_BYE",
    ];

    public bool HasListeners => party.PlayersInRoomAmount > 1;

    public void SendMessage(string messageKey)
    {
        if (party.GetPartyQuickChatChannel() is { } channel) chat.PublishMessage(messageKey, channel);
    }

    /// A changed client could send the key of any text of the game.
    public bool IsPhrase(string channel, string text) => channel == party.GetPartyQuickChatChannel() && Phrases.Contains(text);
}
