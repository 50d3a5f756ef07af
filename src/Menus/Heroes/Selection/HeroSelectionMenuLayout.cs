using static Gorvash.Menus.HeroSelectionMenuView;

namespace Gorvash.Menus;

static class HeroSelectionMenuLayout
{
    /// <summary>Distance from the window's top to the list. The first cards begin a `Margin` further down.</summary>
    const float Top = 158;

    static readonly Place Counter = Place.Item(Place.Hug, 72);

    public static Node Build()
    {
        var view = new HeroSelectionMenuView();
        view.FreePlaces = [FreePlace(), FreePlace(), FreePlace(), FreePlace(), FreePlace()];
        var grid = new Node("Cards", Place.Top(0)).With(view.HeroCards = new(() => Card(view), initialSize: 0)).Holding(view.FreePlaces);
        var body = Place.Between(.5f, 0, .5f, 1).Moved(0, -Top / 2) with { SizeDelta = new(Width + 2 * Margin, -Top) };

        return Frames.Bare(view,
            Backdrops.Violet(),
            new Node("List", body) { new ScrollView(Axis.Vertical, grid).As(out view.List), new Clipping(), grid },
            Frames.BackButton(view),
            Frames.Title("UI_HEROES_TITLE").Holding(
                Panels.Glass("Count", Counter).Holding(Labels.Blank("Amount", Theme.Number, Place.Item(Place.Hug, 48)).As(out view.Count))),
            Panels.Row("TopBar", Place.TopRight(Place.Hug, 96).Inset(Theme.SideMargin, Theme.EndMargin)).Holding(
                Buttons.Icon("QuestsFirst", "icon_quests", Theme.Violet, Place.Item(96, 96)).As(out view.QuestSortingButton),
                Buttons.Plain("Sort", Theme.Violet, Place.Item(248, 96), Panels.Row("Content", Place.Fill, gap: 12).Holding(
                    Pictures.Icon("icon_sort", 44),
                    Labels.Blank("Order", Theme.Label, Place.Item(Place.Hug, 48)).As(out view.SortingLabel))).As(out view.SortingButton),
                Prices.Counter(eResource.POWER_TOKENS, Counter),
                Prices.Counter(eResource.MONEY, Counter),
                Prices.Counter(eResource.GEMS, Counter)));
    }

    static Node FreePlace() =>
        Panels.Plate("FreePlace", Theme.Deep, Place.TopLeft(OwnCard.X, OwnCard.Y)).With(new CanvasGroup { Alpha = .35f })
            .Holding(Pictures.Named("icon_heroes", Place.Centre(168, 168)));

    static Node Card(HeroSelectionMenuView view)
    {
        var card = new HeroSelectionCardWidget(view.OnCardButtonClicked, view.OnImproveButtonClicked);
        return new Node("Card", Place.TopLeft(OwnCard.X, OwnCard.Y)) {
            card,
            Buttons.Card("Hero", Theme.Panel, Place.Fill, Own(card).As(out card.Own), Locked(card).As(out card.Locked))
                .With(new Targetable())
                .As(out card.Button),
            Improve(card),
            Badges.Word("UI_NEW", Theme.Gain).As(out card.NewAlert),
        };
    }

    static Node Own(HeroSelectionCardWidget card) => new Node("Own").Holding(
        Portraits.OnCard(Place.Top(276)).As(out card.Portrait),
        Pictures.Named(null, Place.At(10, 188, 88, 88)).As(out card.Rank),
        Pictures.Named("icon_quests", Place.At(12, 12, 64, 64)).As(out card.QuestMark),
        Labels.Blank("Name", Theme.Head, Place.At(20, 290, 200, 56), Align.Left).As(out card.Name),
        Panels.Row("Trophies", Place.At(206, 294, 120, 48), gap: 4, Align.Right).Holding(
            Pictures.Icon("currency_trophy", 32),
            Labels.Blank("Amount", Theme.Label, Place.Item(Place.Hug, 40)).As(out card.Trophies)),
        Badges.Level(Place.At(16, 360, 68, 68), Theme.Tokens, Theme.Number).As(out card.Level),
        Tokens(card),
        Panels.Plate("MaxLevel", Theme.Well, Place.At(18, 452, 308, 94)).As(out card.MaxLevel).Holding(
            Panels.Row("Content", Place.Fill, gap: 8).Holding(
                Pictures.Icon("icon_crown", 48),
                Labels.Plain("UI_HERO_MAX_LEVEL", Theme.Number, Place.Item(Place.Hug, 48), colour: Theme.Coins))));

    static Node Tokens(HeroSelectionCardWidget card)
    {
        var bar = card.Tokens = new ProgressBarWidget();
        return Bars.Of(bar, "Tokens", Theme.WideBar, Theme.Tokens, Place.At(92, 374, 234, Theme.WideBar.Height))
            .Holding(Panels.Row("Numbers", Place.Fill, gap: 6).Holding(
                Pictures.Icon("currency_token", 30),
                Labels.Blank("Amount", Theme.Small, Place.Item(Place.Hug, 40)).As(out bar.ProgressLabel)).As(out card.TokensNumbers));
    }

    /// <summary>
    /// Builds the button for the next level. It isn't inside the card's own button, because a press on it must not count for a tutorial
    /// that waits for a press on the card.
    /// </summary>
    static Node Improve(HeroSelectionCardWidget card) =>
        Buttons.Plain("LevelUp", Theme.Violet, Place.At(18, 452, 308, 100), Panels.Row("Content", Place.Fill).Holding(
            Labels.Plain("UI_HERO_IMPROVE", Theme.Number, Place.Item(Place.Hug, 48)).As(out card.ImproveWord),
            Prices.Amount(Theme.Number).As(out card.ImproveCost)))
            .With(new Shortcut(Key.Enter, Key.KeypadEnter).As(out card.ImproveKey)).As(out card.ImproveButton);

    static Node Locked(HeroSelectionCardWidget card) => new Node("Locked").Holding(
        Portraits.Face(Place.At(20, 27, 156, 156)).As(out card.UnlitPortrait),
        Labels.Blank("Name", Theme.Number, Place.At(194, 28, 180, 48), Align.Left).As(out card.LockedName),
        Pictures.Named("icon_lock", Place.At(376, 30, 44, 44)),
        Panels.Row("Way", Place.At(190, 84, 232, 40), gap: 6, Align.Left).Holding(
            Pictures.Icon(null, 32).As(out card.WayIcon),
            Labels.Blank("Words", Theme.Small, Place.Item(Place.Hug, 40)).As(out card.Way)),
        Panels.Row("Shortcut", Place.At(190, 84, 232, 40), gap: 0, Align.Right).Holding(Prices.Amount(Theme.Small).As(out card.Shortcut)),
        Bars.Progress("Essence", Theme.WideBar, Theme.Gain, Place.At(194, 138, 226, Theme.WideBar.Height), Theme.Small)
            .As(out card.Essence),
        Panels.Row("Price", Place.At(190, 134, 232, 48), gap: 0, Align.Left).Holding(
            Prices.Amount(Theme.Label).As(out card.UnlockCost),
            Labels.Blank("Level", Theme.Label, Place.Item(Place.Hug, 48)).As(out card.PassLevel)));
}
