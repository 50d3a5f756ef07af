namespace Gorvash.Shell;

/// A card for each of the shell's menus.
sealed class ExampleNavigationMenu : GorvashMenuView
{
    static readonly Destination[] Destinations =
    [
        new("City", "shell_hall", Theme.PrizeAmber, CityBuildingLayout.Build),
        new("Inventory", "relic_005", Theme.PrizeSky, InventoryLayout.Build),
        new("Gacha", "shell_chest_moon", Theme.PrizeBlue, GachaLayout.Build),
        new("Sales", "icon_coins_sack", Theme.PrizeMint, ExampleSalesMenu.Build),
        new("InBox", "icon_gift", Theme.PrizeAmber, InBoxLayout.Build),
        new("Clan", "league_moon", Theme.Tokens, ClanLayout.Build),
        new("Levels", "icon_star", Theme.PrizeBlue, LevelMenu.Build),
        new("Device", "icon_bolt", Theme.PrizeMint, MainMenu.Build),
        new("Settings", "icon_settings", Theme.UnlitTone, SettingsMenu.Build),
    ];

    readonly Dictionary<GorvashButton, Func<Node>> _layouts = [];

    public static Node Build()
    {
        var menu = new ExampleNavigationMenu();
        var cards = new Node("Cards", ShellFrames.Body) { new GridLayout(345, 408, Theme.GapBetweenCards) { Align = Align.Centre } };
        foreach (var destination in Destinations) menu._layouts[cards.Add(Card(destination)).Require<GorvashButton>()] = destination.Layout;
        return Frames.Screen(menu, "SHELL_TITLE", Panels.Stage("Stage").Holding(cards), Purse.TopBar());
    }

    protected override void SubscribeToEventsInternal()
    {
        foreach (var (button, layout) in _layouts) On(button, () => Node.GetInParents<ExampleUISystem>()!.Show(layout));
    }

    static Node Card(Destination destination)
    {
        var key = $"SHELL_{destination.Name.ToUpperInvariant()}";
        return Buttons.Card(destination.Name, Theme.Panel, Place.Item(0, 0),
            Cards.Showcase(Place.Within(new Edges(20, 20, 20, 132)), destination.Tone, Pictures.Icon(destination.Picture, 170)),
            Labels.Plain(key, Theme.Head, Place.Bottom(60).Moved(0, 60)),
            Labels.Sentence("Hint", Place.Bottom(40).Moved(0, 18), key: $"{key}_HINT")).With(new Arrival(up: -60) { Stagger = .03f });
    }

    sealed record Destination(string Name, string Picture, Colour Tone, Func<Node> Layout);
}
