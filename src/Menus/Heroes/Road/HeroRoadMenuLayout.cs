using static Gorvash.Menus.HeroRoadSlotWidget;

namespace Gorvash.Menus;

static class HeroRoadMenuLayout
{
    public const float WholeWidth = 1824;

    const float Height = 856, Gap = 56, SmallHeight = 600;

    static readonly Place SmallPodium = Place.TopCentre(250, 100).Inset(0, 320);

    public static Node Build()
    {
        var view = new HeroRoadMenuView();
        var across = Place.Between(0, .5f, 1, .5f).Moved(0, -64) with { SizeDelta = new(0, Height + 32) };
        var list = Lists.Scrolling("Road", Axis.Horizontal, across, gap: 0, out var items).As(out view.List);
        items.Require<LineLayout>().Padding = new Edges(Theme.SideMargin, 16);
        items.Holding(
            Panels.Row("Heroes", Place.Item(Place.Hug, Height), gap: 0).With(view.Slots = new(() => Slot(view), initialSize: 0)),
            Soon(view));

        return Frames.Bare(view,
            Backdrops.Violet(),
            list,
            Frames.BackButton(view),
            Frames.Title("UI_HERO_ROAD_TITLE")
                .Holding(Buttons.Icon("Info", "icon_info", Theme.Violet, Place.Item(96, 96)).As(out view.InfoButton)),
            Prices.TopBar(eResource.ESSENCE, eResource.GEMS));
    }

    /// <summary>Builds the slot of a hero, with the piece of road that leads to the next slot.</summary>
    static Node Slot(HeroRoadMenuView view)
    {
        var slot = new HeroRoadSlotWidget(view.OnHeroRoadSlotButtonClicked);

        return new Node("Slot", Place.Item(Width, Height)) { slot }.Holding(
            Panels.Plate("Way", Theme.Tag, Place.Right(Gap + 40, 40).Moved(20, 0), Theme.UnlitTone),
            Buttons.Card("Hero", null, Place.Within(new Edges(0, 0, Gap, 0)),
                Unlocking(slot).As(out slot.Unlocking),
                Queueing(slot).As(out slot.Queueing)).With(new Targetable()).As(out slot.Button));
    }

    static Node Unlocking(HeroRoadSlotWidget slot) => Panels.Plate("Unlocking", Theme.Chosen, Place.Fill).Holding(
        Cards.Showcase(Place.Within(new Edges(16, 16, 16, 232)), Theme.PrizeMint,
            Portraits.OnPodium(Place.BottomCentre(380, 152).Inset(0, -12), toySize: 530).As(out slot.LitHero)).As(out slot.Tone),
        Panels.Tag("UI_HERO_ROAD_UNLOCKING", Theme.Gain, Place.At(32, 32, Place.Hug, 36)),
        Labels.Blank("Name", Theme.Title, Place.Bottom(100).Moved(0, 128)).As(out slot.LargeName),
        ResourceProgressBarWidget.Layout(Place.BottomCentre(480, Theme.WideBar.Height).Inset(0, 56).Moved(8, 0)).As(out slot.Bar),
        Panels.Plate("Ready", Theme.Gold, Place.BottomCentre(480, 96).Inset(0, 28)).As(out slot.Ready)
            .Holding(Labels.Plain("UI_HERO_ROAD_READY", Theme.Head, Place.Within(new Edges(0, 0, 0, Theme.ButtonLip)))));

    static Node Queueing(HeroRoadSlotWidget slot) => SmallCard("Queueing").Holding(
        Portraits.OnPodium(SmallPodium, toySize: 370).As(out slot.UnlitHero),
        Labels.Blank("Name", Theme.Head, Place.Bottom(64).Moved(0, 100)).As(out slot.SmallName),
        Prices.Amount(Theme.Number, Place.Bottom(56).Moved(0, 36)).As(out slot.Total));

    static Node SmallCard(string name) =>
        Panels.Plate(name, Theme.Deep, Place.Between(0, .5f, 1, .5f) with { SizeDelta = new(0, SmallHeight) });

    static Node Soon(HeroRoadMenuView view) => new Node("End", Place.Item(Width, Height)).As(out view.Soon).Holding(
        Buttons.Card("ComingSoon", null, Place.Fill,
            SmallCard("Upcoming").As(out view.Upcoming).Holding(
                Portraits.OnPodium(SmallPodium, toySize: 370).With(new FixedHero(null, ToyMood.Unlit)),
                Labels.Plain("UI_HERO_ROAD_SOON", Theme.Head, Place.Bottom(64).Moved(0, 100))),
            Finished().As(out view.Finished)).As(out view.SoonButton));

    static Node Finished() => Panels.Plate("Finished", Theme.Panel, Place.Fill).Holding(
        Labels.Plain("UI_HERO_ROAD_FINISHED", Theme.Big, Place.Top(88).Moved(0, -32)),
        Panels.Row("Faces", Place.Top(168).Moved(0, -140), gap: 24).Holding([.. HeroToy.All.Select(Joined)]),
        Portraits.OnPodium(Place.TopCentre(280, 112).Inset(0, 620), toySize: 400).With(new FixedHero(null, ToyMood.Unlit)),
        Labels.Plain("UI_HERO_ROAD_SOON", Theme.Head, Place.Bottom(64).Moved(0, 40), colour: Theme.Secondary));

    static Node Joined(HeroToy hero) => Portraits.Face(Place.Item(168, 168)).With(new FixedHero(hero.HeroId)).Holding(Badges.Tick());
}
