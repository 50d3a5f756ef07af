namespace Gorvash.Menus;

sealed class QuickChatLobbyEntry() : LobbyEntry(LobbyPlace.QuickChat)
{
    GorvashButton _toggle = null!;
    QuickChatWidget _panel = null!;

    public required QuickChatUIService Service { private get; init; }

    public override bool IsAvailable => Service.HasListeners;

    public override Node Build() => new Node("QuickChatEntry").Holding(
        base.Build().As(out _toggle),
        QuickChatWidget.Layout(QuickChatUIService.Phrases).As(out _panel));

    public override void SubscribeToEvents()
    {
        Lobby.On(_toggle, Open);
        foreach (var (key, button) in _panel.Options) Lobby.On(button, () => Say(key));
    }

    /// A tap anywhere else closes it, and that includes the button.
    public override void Open() => _panel.Show();

    void Say(string key)
    {
        if (!_panel.IsVisible) return;

        _panel.Hide();
        Service.SendMessage(key);
    }
}
