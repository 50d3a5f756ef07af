namespace Gorvash.Menus;

/// <summary>The panel with the phrases. It is low enough to leave the heroes visible.</summary>
sealed class QuickChatWidget : InfoPopupAutoHideWidget<R3.Unit>
{
    readonly Dictionary<string, GorvashButton> _options = [];

    /// <summary>The buttons of the phrases, by text key.</summary>
    public IReadOnlyDictionary<string, GorvashButton> Options => _options;

    public static Node Layout(IReadOnlyList<string> phrases)
    {
        var panel = new QuickChatWidget();
        var rows = phrases.Chunk(4).Select(row => Panels.Row("Row", Place.Item(Place.Hug, 96)).Holding([.. row.Select(Option)]));

        // The panel belongs to the button beside Play, but is centred above Play.
        return new Node("Phrases") {
            panel,
            Buttons.Clear("Beside", Places.Everywhere).As(out panel.HideButton),
            Panels.Plate("Panel", Theme.Panel, Place.BottomCentre(Place.Hug, Place.Hug).Moved(-MainMenuLayout.BesidePlay, 172))
                .With(new CanvasGroup().As(out panel.Content), new PointerShield())
                .With(new VerticalLayout(Theme.GapInGroup) { Padding = new Edges(24, 24, 24, 32) })
                .Holding([.. rows]),
        };

        Node Option(string key)
        {
            var node = Buttons.Text(key, key, Theme.Violet, Place.Item(224, 96), style: Theme.Label);
            panel._options[key] = node.Require<GorvashButton>();
            return node;
        }
    }

    /// <summary>Closes the panel when the last friend has left or a match has begun.</summary>
    protected override void OnDisabled()
    {
        if (IsVisible) HideInstantly();
    }
}
