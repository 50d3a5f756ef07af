/*
 * Lays out a card for each entry of `Destinations` and one more that starts a guided tour. `Build`
 * makes the cards and notes in `_layouts` which button opens which layout; a press passes that
 * layout to the `ExampleUISystem` above it. The tour runs as a state machine inside the menu's own
 * tree, where its `PointAtCard` steps reach the menu and call `PointAt`. `_tour` tells whether it
 * is playing or completed.
 */
namespace Gorvash.Shell;

/// <summary>A card for each of the shell's menus, and one for a tour of them.</summary>
sealed class ExampleNavigationMenu : GorvashMenuView
{
    /// <summary>
    /// Also gives the card its texts, "SHELL_TOUR" and "SHELL_TOUR_HINT".
    /// </summary>
    const string Tour = "Tour";
    const float Dimmed = .3f;

    /// <summary>
    /// A new entry also needs two texts, because `Card` derives their keys from the name: "InBox"
    /// uses "SHELL_INBOX" and "SHELL_INBOX_HINT".
    /// </summary>
    static readonly SerializableDictionary<string, Destination> Destinations = new(
    [
        new("City", "shell_hall", Theme.PrizeAmber, CityBuildingLayout.Build),
        new("Inventory", "relic_005", Theme.PrizeSky, InventoryLayout.Build),
        new("Character", "icon_profile", Theme.PrizeMint, CharacterLayout.Build),
        new("Tasks", "icon_quests", Theme.PrizeAmber, QuestsLayout.Build),
        new("Errands", "icon_hand", Theme.PrizeSky, ErrandsLayout.Build),
        new("Gacha", "shell_chest_moon", Theme.PrizeBlue, GachaLayout.Build),
        new("Sales", "icon_coins_sack", Theme.PrizeMint, ExampleSalesMenu.Build),
        new("InBox", "icon_gift", Theme.PrizeAmber, InBoxLayout.Build),
        new("Clan", "league_moon", Theme.Tokens, ClanLayout.Build),
        new("Levels", "icon_star", Theme.PrizeBlue, LevelMenu.Build),
        new("Device", "icon_bolt", Theme.PrizeMint, MainMenu.Build),
        new("Settings", "icon_settings", Theme.UnlitTone, SettingsMenu.Build),
    ]);

    static readonly MachineGraph TourGraph = new("demo/shell-tour") { Heard = FilterInput.Events };

    /// <summary>
    /// Filled by `Build` and read when the menu subscribes to events, so a card added after that
    /// would not react.
    /// </summary>
    readonly Dictionary<GorvashButton, Func<Node>> _layouts = [];
    readonly ResumableTutorial _tour = new("shell");
    GorvashButton _startTour = null!;
    TaskManager _tourTasks = null!;
    Node _cards = null!;

    /// <summary>
    /// Runs before the first use of the class, so `LayoutOf` finds the table initialised even if no
    /// menu has been built yet.
    /// </summary>
    static ExampleNavigationMenu() => Destinations.Initialize();

    /// <summary>Returns the layout of the menu that is named like the scene, or null.</summary>
    public static Func<Node>? LayoutOf(string scene) => Destinations.GetValue(scene)?.Layout;

    public static Node Build()
    {
        var menu = new ExampleNavigationMenu();
        var grid = new GridLayout(240, 416, Theme.GapBetweenCards) { Align = Align.Centre };
        var cards = menu._cards = new Node("Cards", ShellFrames.Body) { grid };
        foreach (var (name, picture, tone, layout) in Destinations.Values)
            menu._layouts[cards.Add(Card(name, picture, tone)).Require<GorvashButton>()] = layout;

        // Left out of `_layouts` because it opens no menu. It is still among `_cards`, so
        // `PointAt` dims it like the others.
        menu._startTour = cards.Add(Card(Tour, "icon_flag", Theme.PrizeSky)).Require<GorvashButton>();
        // Only prepares the tasks. They start when the tour's card is pressed.
        menu._tourTasks = TaskManager.Of("TourTasks", new TaskInitTutorial(menu._tour));
        return Frames.Screen(menu, "SHELL_TITLE",
            Panels.Stage("Stage").Holding(cards),
            new Node("Tutorial") { new Fsm(TourGraph) { IsManualUpdate = false }, menu._tour, menu._tourTasks.Node },
            Purse.TopBar());
    }

    /// <summary>Dims all cards except one. If `card` is null, no card is dimmed.</summary>
    public void PointAt(string? card)
    {
        // Compares with the node's name, case included: "Gacha" keeps that card at 1 and sets the
        // others to .3. A name that no card has dims them all. Each child needs a `CanvasGroup`,
        // which `Card` adds.
        foreach (var each in _cards.Children) each.Require<CanvasGroup>().Alpha = card is null || each.Name == card ? 1 : Dimmed;
    }

    protected override void SubscribeToEventsInternal()
    {
        foreach (var (button, layout) in _layouts)
            On(button, () =>
            {
                // Undoes the dimming of the tour before leaving, so that all cards are bright when
                // the player returns.
                PointAt(null);
                Node.GetInParents<ExampleUISystem>()!.Show(layout);
            });
        // Pressing this card opens no menu; the tour begins on top of the cards.
        On(_startTour, _tourTasks.StartTasks);
    }

    /// <summary>Checks the tour in each picture, because the answer to its last step may come while another menu is open.</summary>
    protected override void OnUpdate() => _startTour.Interactable = !_tour.IsPlaying && !_tour.IsTutorialCompleted;

    /// <summary>
    /// The name serves as the node's name, which `PointAt` compares, and in upper case as the key
    /// of the texts. Renaming a card therefore affects the tour and the texts too.
    /// </summary>
    static Node Card(string name, string picture, Colour tone)
    {
        var key = $"SHELL_{name.ToUpperInvariant()}";
        return Buttons.Card(name, Theme.Panel, Place.Item(0, 0),
            Cards.Showcase(Place.Within(new Edges(16, 16, 16, 168)), tone, Pictures.Icon(picture, 150)),
            Labels.Plain(key, Theme.Head, Place.Bottom(60).Moved(0, 98)),
            Labels.Sentence("Hint", Place.Bottom(76).Moved(0, 18) with { SizeDelta = new(-32, 76) }, key: $"{key}_HINT"))
            .With(new CanvasGroup(), new Arrival(up: -60) { Stagger = .03f });
    }

    sealed record Destination(string Name, string Picture, Colour Tone, Func<Node> Layout) : IIndexable<string>
    {
        /// <summary>
        /// The table's key is in lower case, so the entry "InBox" is stored under "inbox".
        /// </summary>
        public string Id => Name.ToLowerInvariant();
    }
}

/// <summary>A step of the tour: dims all cards except the one that comes next.</summary>
sealed class PointAtCard : InstantAction
{
    /// <summary>
    /// Must equal the `Name` of a card exactly, such as "City".
    /// </summary>
    public string Card { get; set; } = "";

    /// <summary>
    /// Finds the menu because `Build` puts the machine's node among its descendants. Elsewhere
    /// there would be no such parent.
    /// </summary>
    protected override void Act() => Machine.Node.GetInParents<ExampleNavigationMenu>()!.PointAt(Card);
}
