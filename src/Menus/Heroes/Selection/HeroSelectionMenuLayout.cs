using static Gorvash.Menus.HeroSelectionMenuView;

namespace Gorvash.Menus;

static class HeroSelectionMenuLayout
{
    public static Node Build()
    {
        var view = new HeroSelectionMenuView();
        var grid = new Node("Cards", Place.Top(0)).With(view.Cards = new(() => Card(view), initialSize: 0));
        var body = Place.Between(.5f, 0, .5f, 1).Moved(0, -78) with { SizeDelta = new(1824 + 2 * Margin, -156) };

        return Frames.Bare(view,
            Backdrops.Violet(),
            new Node("List", body) { new ScrollView(Axis.Vertical, grid).As(out view.List), new Clipping(), grid },
            Frames.BackButton(view),
            Frames.Title("UI_HEROES_TITLE").Holding(
                Panels.Glass("Count", Place.Item(Place.Hug, 72))
                    .Holding(Labels.Blank("Amount", Theme.Number, Place.Item(Place.Hug, 48)).As(out view.Count)),
                Buttons.Plain("Sort", Theme.Violet, Place.Item(264, 96), Panels.Row("Content", Place.Fill, gap: 12).Holding(
                    Pictures.Icon("icon_sort", 44),
                    Labels.Blank("Order", Theme.Label, Place.Item(Place.Hug, 48)).As(out view.SortingLabel))).As(out view.SortingButton),
                Buttons.Icon("QuestsFirst", "icon_quests", Theme.Violet, Place.Item(96, 96)).As(out view.QuestSortingButton)),
            Prices.TopBar(eResource.POWER_TOKENS, eResource.MONEY, eResource.GEMS));
    }

    static Node Card(HeroSelectionMenuView view)
    {
        var card = new HeroSelectionCardWidget(view.OnCardClicked);
        var button = Buttons.Card("Hero", Theme.Panel, Place.Fill,
            Portraits.Face(Place.At(12, 12, 320, 256)).As(out card.Portrait),
            Labels.Blank("Name", Theme.Head, Place.At(20, 270, 190, 56), Align.Left).As(out card.Name),
            new Node("Unlocked").As(out card.Unlocked).Holding(
                Pictures.Named(null, Place.At(18, 178, 84, 84)).As(out card.Rank),
                Pictures.Named("icon_quests", Place.At(20, 20, 64, 64)).As(out card.QuestMark),
                Panels.Row("Trophies", Place.At(208, 276, 118, 48), gap: 4, Align.Right).Holding(
                    Pictures.Icon("currency_trophy", 32),
                    Labels.Blank("Amount", Theme.Label, Place.Item(Place.Hug, 40)).As(out card.Trophies)),
                Badges.Level(Place.At(12, 332, 64, 64), Theme.Tokens).As(out card.Level),
                Panels.Plate("NextLevel", Theme.Well, Place.At(84, 332, 246, 64)).As(out card.CostPlate).Holding(
                    Prices.Amounts(Theme.Small, Place.Within(new Edges(0, 0, 0, 6))).As(out card.Cost),
                    Labels.Plain("UI_HERO_MAX_LEVEL", Theme.Label, Place.Fill, colour: Theme.Coins).As(out card.MaxLevel))),
            new Node("Locked").As(out card.Locked).Holding(
                Pictures.Named("icon_lock", Place.At(276, 274, 50, 50)),
                Panels.Glass("Shortcut", Place.At(28, 196, Place.Hug, 52), gap: 0, padding: 16).As(out card.Shortcut)
                    .Holding(Prices.Amount(Theme.Small).As(out card.UnlockCost)),
                HeroLockWidget.Layout(Place.At(16, 332, 312, 64), Theme.Small).As(out card.Lock)),
            Badges.Word("UI_NEW", Theme.Gain).As(out card.NewAlert));

        return new Node("Card", Place.TopLeft(CardWidth, CardHeight)) { card, button.With(new Targetable()).As(out card.Button) };
    }
}
