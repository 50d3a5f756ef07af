/*
 * Builds the node tree of the character screen and connects it to the classes that run it. `Build`
 * makes the `CharacterMenu` first, then passes its fields to `As(out ...)` while the tree is put
 * together, so a new field of the menu needs its widget assigned here too. `Card` and `Wearable`
 * are handed over as factories, for the controller and the pool to call when they need a view.
 * `Stat` and `Step` make the rows on the right, filling a `StatRow` in the same way.
 */
namespace Gorvash.Shell;

static class CharacterLayout
{
    /// <summary>
    /// The plates share `Top` and `Height`. Four rows of 204 below a margin of 20 end at 836,
    /// within the 864 of the plate.
    /// </summary>
    const float Top = 176, Height = 864, RowHeight = 204;

    public static Node Build()
    {
        var menu = new CharacterMenu();
        var card = Panels.Plate("Character", Theme.Panel, Place.At(48, Top, 560, Height));
        var wardrobe = Panels.Column("Items", Place.Within(new Edges(20, 96, 20, 30)), gap: 14);
        // The factory makes a new view for every node, so two pooled items don't share labels or a
        // button.
        wardrobe.Add(new ObjectPool(() => Wearable(new WearableView())) { ReparentOnFree = false });
        menu.Card = card.Add(new MonoController<Character, CharacterView>(Card) { ViewParent = card });
        menu.Wardrobe = wardrobe.Add(new PooledController<Item, WearableView>());

        // Dull when it can't be pressed, and with a sound of its own.
        var evolve = new ButtonBase { SoundName = Sounds.EvolutionStinger, Colours = (Colour.White, Theme.UnlitTone) };
        return ShellFrames.Screen(menu, "SHELL_CHARACTER",
            card.Holding(
                Labels.Sentence("Cost", Place.BottomCentre(500, 88).Inset(0, 158), Align.Centre).As(out menu.EvolutionCost),
                Buttons.Of(menu.EvolveButton = evolve, "Evolve", Theme.Mint, Place.BottomCentre(400, 104).Inset(0, 36),
                    Labels.Plain("SHELL_EVOLVE", Theme.Number, Place.Fill))),
            Panels.Plate("Wardrobe", Theme.Deep, Place.At(632, Top, 600, Height)).Holding(
                Labels.Plain("SHELL_WARDROBE", Theme.Head, Place.Top(92)), wardrobe),
            Panels.Plate("Stats", Theme.Panel, Place.At(1256, Top, 616, Height)).Holding(
                Stat("SHELL_HEALTH", Theme.Coral, 0).As(out menu.Health),
                Stat("SHELL_COURAGE", Theme.Coins, 1).As(out menu.Courage),
                Stat("SHELL_CALM", Theme.Sky, 2).As(out menu.Calm),
                Stat("SHELL_LUCK", Theme.Gain, 3, isLinked: true).As(out menu.Luck)),
            Panels.Warning(Place.BottomCentre(Place.Hug, 88).Inset(0, 230)).As(out menu.Warning));
    }

    static Node Card()
    {
        var view = new CharacterView();
        return new Node("Card") { view }.Holding(
            Labels.Blank("Name", Theme.Big, Place.At(20, 24, 520, 80)).As(out view.NameLabel),
            Panels.Chip("icon_heart", Labels.Blank("Health", Theme.Number, Place.Item(Place.Hug, 48)).As(out view.HealthLabel),
                Place.TopCentre(Place.Hug, 72).Inset(0, 112)),
            Portraits.OnPodium(Place.At(100, 470, 360, 140), toySize: 420).As(out view.Picture));
    }

    /// <summary>
    /// The picture and labels lie inside the button, which fills the node, so the whole row can be
    /// pressed.
    /// </summary>
    static Node Wearable(WearableView view) => new("Item", Place.Item(560, 108)) {
        view,
        Buttons.Card("Wear", Theme.Panel, Place.Fill,
            Pictures.Named(null, Place.Left(76, 76).Inset(24, 2)).As(out view.Icon),
            Labels.Blank("Name", Theme.Label, Place.At(124, 16, 400, 40), Align.Left).As(out view.NameLabel),
            Labels.Blank("Effect", Theme.Small, Place.At(124, 56, 400, 36), Align.Left, Theme.Gain).As(out view.EffectLabel)
        ).As(out view.Button),
    };

    /// <summary>
    /// The key names the row and finds two texts: `SHELL_CALM` gives the title and
    /// `SHELL_CALM_HINT` the line below it. Row 2 starts at 20 + 2 * 204 = 428.
    /// </summary>
    static Node Stat(string key, Colour colour, int row, bool isLinked = false)
    {
        var stat = new StatRow();
        // With buttons, the bar starts at (552 - 328) / 2 = 112 and ends at 440. That leaves 16 on
        // both sides between it and the buttons, which are 96 wide. A linked row uses the full
        // 552.
        var barWidth = isLinked ? 552 : 328;
        var node = new Node(key, Place.At(32, 20 + row * RowHeight, 552, RowHeight)) { stat }.Holding(
            Labels.Plain(key, Theme.Number, Place.At(0, 0, 400, 48), Align.Left),
            Labels.Blank("Amount", Theme.Number, Place.At(352, 0, 200, 48), Align.Right).As(out stat.Amount),
            Labels.Plain($"{key}_HINT", Theme.Small, Place.At(0, 46, 552, 36), Align.Left, Theme.Secondary),
            Bars.Trough("Bar", Theme.Bar, Place.At((552 - barWidth) / 2, 116, barWidth, Theme.Bar.Height))
                .Holding(Bars.Filling("Filling", Theme.Bar, colour).As(out stat.Bar)));
        // `Less` and `More` stay null for a linked row. They are optional in `StatRow`, which then
        // subscribes to no buttons.
        if (isLinked) return node;

        return node.Holding(
            Step(stat.Less = new ButtonRepeatable(), "Less", "–", Place.At(0, 88, 96, 96)),
            Step(stat.More = new ButtonRepeatable(), "More", "+", Place.At(456, 88, 96, 96)));
    }

    static Node Step(ButtonRepeatable button, string name, string sign, Place place)
    {
        // The sign is written straight into the label, as it is no text key.
        var words = Labels.Blank("Sign", Theme.Big, Place.Fill.Moved(0, 6)).As(out Label label);
        label.Text = sign;
        return Buttons.Of(button, name, Theme.Violet, place, words);
    }
}
