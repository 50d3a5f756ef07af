using Gorvash.Client;

namespace Gorvash.Menus;

/// <summary>Sends phrases to the party, as text keys, so that each member reads them in their own language.</summary>
sealed class QuickChatUIService(ChatService chat, PartyService party, Texts texts)
{
    /// <summary>The text keys of the phrases, in the order of their buttons.</summary>
    public static readonly IReadOnlyList<string> MainMenuQuickChatOptions =
    [
        "UI_QUICK_HELLO", "UI_QUICK_READY", "UI_QUICK_WAIT", "UI_QUICK_GO",
        "UI_QUICK_WELL_PLAYED", "UI_QUICK_REVENGE", "UI_QUICK_LAST_ONE", "UI_QUICK_BYE",
    ];

    public bool HasListeners => party.PlayersInRoomAmount > 1;

    public void SendMessage(string messageKey)
    {
        if (party.GetPartyQuickChatChannel() is { } channel) chat.PublishMessage(messageKey, channel);
    }

    /// <summary>Returns a phrase, or what a member has typed. Returns null if the message isn't from the player's party.</summary>
    public string? WordsOf(string channel, ChatMessage message)
    {
        if (IsPhrase(channel, message.MessageText)) return texts.Get(message.MessageText);

        return channel == party.GetPartyChatChannel() ? message.MessageText : null;
    }

    /// <summary>Returns whether the text is a phrase's key. A changed client could send the key of any text of the game.</summary>
    bool IsPhrase(string channel, string text) => channel == party.GetPartyQuickChatChannel() && MainMenuQuickChatOptions.Contains(text);
}

sealed class QuickChatLobbyEntry() : LobbyEntry(LobbyPlace.QuickChat)
{
    GorvashButton _toggle = null!;
    QuickChatWidget _panel = null!;

    [Inject] public QuickChatUIService Service { private get; init; } = null!;

    public override bool IsAvailable => Service.HasListeners;

    public override Node Build() => new Node("QuickChatEntry").Holding(
        base.Build().As(out _toggle),
        QuickChatWidget.Layout(QuickChatUIService.MainMenuQuickChatOptions).As(out _panel));

    public override void SubscribeToEvents()
    {
        Lobby.On(_toggle, Open);
        foreach (var (key, button) in _panel.Options) Lobby.On(button, () => OnQuickChatMessageClicked(key));
    }

    /// <summary>Opens the panel of phrases. A tap anywhere outside the panel closes it, also one on this button.</summary>
    public override void Open() => _panel.Show();

    void OnQuickChatMessageClicked(string key)
    {
        if (!_panel.IsVisible) return;

        _panel.Hide();
        Service.SendMessage(key);
    }
}
