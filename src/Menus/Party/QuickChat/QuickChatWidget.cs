namespace Gorvash.Menus;

/// <summary>The phrases, on a panel that is low enough to leave the heroes in sight.</summary>
sealed class QuickChatWidget : InfoPopupAutoHideWidget<R3.Unit>
{
    /// <summary>How far its button is to the right of Play, over which the panel stands.</summary>
    const float FromTheMiddle = 322;

    readonly Dictionary<string, GorvashButton> _options = [];

    /// <summary>By the key of their phrase.</summary>
    public IReadOnlyDictionary<string, GorvashButton> Options => _options;

    public static Node Layout(IReadOnlyList<string> phrases)
    {
        var panel = new QuickChatWidget();
        var rows = phrases.Chunk(4).Select(row => Panels.Row("Row", Place.Item(Place.Hug, 96)).Holding([.. row.Select(Option)]));
        return new Node("Phrases") {
            panel,
            Buttons.Clear("Beside", Places.Everywhere).As(out panel.HideButton),
            Panels.Plate("Panel", Theme.Panel, Place.BottomCentre(Place.Hug, Place.Hug).Moved(-FromTheMiddle, 172))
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

    /// <summary>When the last friend has left, or a match has begun.</summary>
    protected override void OnDisabled()
    {
        if (IsVisible) HideInstantly();
    }
}
