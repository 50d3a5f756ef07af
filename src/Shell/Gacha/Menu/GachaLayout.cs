/*
 * Builds the screen of chests, wheel and prizes, and the views of single prizes. Build creates the
 * menu first and then the nodes, whose out arguments store them in the menu's fields. The pool of
 * chests gets the method Chest as its way to make a card, and ShowPrizes picks the maker of a
 * prize's view from Views by the prize's type.
 */
namespace Gorvash.Shell;

static class GachaLayout
{
    /// <summary>
    /// Three cards of 438 take 1314 of the chest row's 1362, which leaves 48 for the gaps. The
    /// wheel's card starts at 1434 and ends at 1872, in line with the plate of prizes: 48 + 1824.
    /// </summary>
    const float CardWidth = 438, CardHeight = 440;

    /// <summary>
    /// Holds methods rather than nodes, because each prize needs a node of its own. Another
    /// GachaType is shown only once it has an entry here.
    /// </summary>
    static readonly Dictionary<GachaType, Func<Node>> Views = new()
    {
        [GachaType.RESOURCES] = IconPrize,
        [GachaType.CHARACTERS] = CharacterPrize,
    };

    public static Node Build()
    {
        var menu = new ExampleGachaMenu();
        return ShellFrames.Screen(menu, "SHELL_GACHA",
            Panels.Plate("Prizes", Theme.Deep, Place.At(48, 176, 1824, 400)).Holding(
                Labels.Sentence("Hint", Place.Within(64), style: Theme.Message, key: "SHELL_GACHA_HELP").As(out menu.Hint),
                Panels.Row("Grid", Place.Within(new Edges(24, 24, 24, 30)), Theme.GapBetweenCards).As(out menu.Grid)),
            Panels.Row("Chests", Place.At(48, 600, 1362, CardHeight), Theme.GapBetweenCards, Align.Left).With(menu.Chests = new(Chest)),
            Card("Wheel", "relic_022", Theme.PrizeMint, Place.At(1434, 600, CardWidth, CardHeight), out _).Holding(
                Labels.Plain("SHELL_SPIN", Theme.Number, Place.At(16, 252, CardWidth - 32, 52)),
                ShellFrames.Button("Spin", Theme.Gold, Place.At(20, 312, CardWidth - 40, 104), "gems", out menu.SpinPrice)
                    .As(out menu.SpinButton)),
            Panels.Warning(Place.BottomCentre(Place.Hug, 88).Inset(0, 500)).As(out menu.Warning));
    }

    /// <summary>Shows prizes in the row, in place of the previous ones. Prizes of a type without a view are left out.</summary>
    public static void ShowPrizes(Node row, GachaPrizesModel[] prizes)
    {
        // ToList copies the children first, since destroying one can change the collection being
        // walked.
        foreach (var view in row.Children.ToList()) view.Destroy();
        foreach (var prize in prizes)
            if (Views.TryGetValue(prize.Type, out var layout)) row.Add(layout()).Require<GachaPrizeView>().Setup(prize);
    }

    static Node IconPrize()
    {
        var view = new IconGachaView();
        return Prize(view, width: 300, Theme.PrizeBlue,
            Pictures.Named(null, Place.Centre(170, 170).Moved(0, 40)).As(out view.Icon),
            Labels.Blank("Value", Theme.Big, Place.Bottom(80).Moved(0, 24)).As(out view.ValueLabel));
    }

    static Node CharacterPrize()
    {
        var view = new CharacterGachaView();
        return Prize(
            view, width: 380, Theme.PrizeAmber, CharacterDisplayerView.Create(Place.Centre(350, 350), ToyFraming.Whole).As(out view.Toy));
    }

    /// <summary>
    /// The height of 346 is what the plate of 400 leaves after the grid's edges of 24 and 30.
    /// </summary>
    static Node Prize(GachaPrizeView view, float width, Colour tone, params ReadOnlySpan<Node> content) =>
        Cards.Showcase(Place.Item(width, 346), tone, content).With(view, new Arrival(scale: .4f) { Stagger = .1f });

    static Node Chest()
    {
        // Has to exist before its nodes, as their out arguments fill its fields.
        var chest = new ChestWidget();
        var time = Labels.Blank("Time", Theme.Label, Place.Item(Place.Hug, 40)).As(out chest.TimeLeft);
        // The picture has no name yet: ChestWidget.RefreshData loads the template's icon. The two
        // buttons of 191 and the 16 between them cover the 398 that the wheel gives to its single
        // button.
        return Card("Chest", null, Theme.PrizeBlue, Place.Item(CardWidth, CardHeight), out chest.Picture).With(chest).Holding(
            Panels.Chip("icon_clock", time, Place.TopLeft(Place.Hug, 56).Inset(32, 32)).As(out chest.Timer),
            Labels.Blank("Name", Theme.Number, Place.At(16, 252, CardWidth - 32, 52)).As(out chest.Name),
            ShellFrames.Button("Open", Theme.Mint, Place.At(20, 312, 191, 104), null, out chest.OpenWords).As(out chest.OpenButton),
            ShellFrames.Button("Skip", Theme.Violet, Place.At(227, 312, 191, 104), "gems", out chest.Price).As(out chest.SkipButton));
    }

    /// <summary>
    /// The showcase ends at 20 + 224 = 244, so the callers place the name at 252 and the buttons at
    /// 312.
    /// </summary>
    static Node Card(string name, string? picture, Colour tone, Place place, out IconWidget icon) => Panels.Plate(name, Theme.Panel, place)
        .Holding(Cards.Showcase(Place.At(20, 20, CardWidth - 40, 224), tone, Pictures.Icon(picture, 160).As(out icon)));
}
