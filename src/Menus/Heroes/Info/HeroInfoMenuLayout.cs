namespace Gorvash.Menus;

static class HeroInfoMenuLayout
{
    public static Node Build()
    {
        var view = new HeroInfoMenuView();
        var archetype = Labels.Blank("Archetype", Theme.Label, Place.Item(Place.Hug, 48)).As(out view.Archetype);

        return Frames.Bare(view,
            Backdrops.Violet(),
            Panels.Stage("Limelight").As(out view.Limelight).Holding(
                Backdrops.Rays(Place.Centre(1500, 1500), Theme.Coins.WithAlpha(.5f)),
                Displayers.OnPodium(Place.At(680, 736, 560, 244), toySize: 780, spins: true).As(out view.Hero)),
            new Node("Blocks") { new CanvasGroup().As(out view.Blocks) }.Holding(
                Panels.Stage("Columns").Holding(Left(view)).Holding(Right(view)),
                Frames.BackButton(view),
                Frames.Title(null).As(out view.Name)
                    .Holding(Panels.Chip(null, archetype, Place.Item(Place.Hug, 72)).As(out view.ArchetypeIcon)),
                Prices.TopBar(eResource.POWER_TOKENS, eResource.MONEY, eResource.GEMS)));
    }

    static Node[] Left(HeroInfoMenuView view) =>
    [
        Panels.Plate("Lore", Theme.Glass, Place.At(48, 176, 496, 184))
            .Holding(Labels.Sentence("Text", Place.Within(new Edges(28, 12)), Align.Left).As(out view.Lore)),
        HeroProgressWidget.Layout(Place.At(48, 384, 496, 136), full: false).As(out view.Progress),
        Buttons.Card("Arsenal", Theme.Panel, Place.At(48, 544, 496, 308),
            Labels.Plain("UI_HERO_ARSENAL", Theme.Number, Place.At(32, 24, 360, 56), Align.Left),
            Pictures.Named("icon_next", Place.TopRight(44, 44).Inset(24, 30)),
            Technique(0, "UI_HERO_PASSIVE", Theme.Tokens, out view.PassiveIcon),
            Technique(1, "UI_HERO_ATTACK", Theme.PrizeBlue, out view.AttackIcon),
            Technique(2, "UI_HERO_ULTIMATE", Theme.PrizeAmber, out view.UltimateIcon)).As(out view.ArsenalButton),
        Buttons.Tile("SkillTree", "icon_tree", "UI_SKILL_TREE", Place.At(48, 912, 176, 128)).As(out view.SkillTreeButton),
    ];

    static Node[] Right(HeroInfoMenuView view) =>
    [
        HeroStatsWidget.Layout(1376, 176, Theme.Mint).As(out view.Stats).Holding(
            Buttons.Icon("Info", "icon_info", Theme.Violet, Place.TopRight(96, 96).Inset(24, 24)).As(out view.InfoButton),
            HeroLockWidget.Layout(HeroStatsWidget.Foot, Theme.Number).As(out view.Lock)),
        Prices.Button("Unlock", Theme.Gold, Place.At(1376, 904, 496, 136), "UI_HERO_UNLOCK", Theme.Head).As(out view.UnlockButton),
        Buttons.Big("Select", "UI_HERO_SELECT", Theme.Gold, Place.At(1376, 904, 496, 136)).As(out view.SelectButton),
    ];

    static Node Technique(int place, string captionKey, Colour tone, out IconWidget icon) =>
        new Node(captionKey, Place.At(20 + 152 * place, 96, 152, 184)).Holding(
            Medallions.Of(Place.TopCentre(128, 128), tone, out icon),
            Labels.Plain(captionKey, Theme.Small, Place.Bottom(40), colour: Theme.Secondary));
}
