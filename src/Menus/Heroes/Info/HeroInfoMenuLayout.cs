namespace Gorvash.Menus;

static class HeroInfoMenuLayout
{
    static readonly Place Tile = Place.Item(156, 128);

    public static Node Build()
    {
        var view = new HeroInfoMenuView();
        var archetype = Labels.Blank("Archetype", Theme.Label, Place.Item(Place.Hug, 48)).As(out view.Archetype);

        return Frames.Bare(view,
            Backdrops.Violet(),
            Limelight.Build(out view.Hero).As(out view.Limelight),
            new Node("Blocks") { new CanvasGroup().As(out view.Blocks) }.Holding(
                Panels.Stage("Columns").Holding(Left(view)).Holding(Right(view)),
                Frames.BackButton(view),
                Frames.Title(null).As(out view.Name)
                    .Holding(Panels.Chip(null, archetype, Place.Item(Place.Hug, 72)).As(out view.ArchetypeIcon)),
                Prices.TopBar(eResource.POWER_TOKENS, eResource.MONEY, eResource.GEMS)));
    }

    static Node[] Left(HeroInfoMenuView view) =>
    [
        Panels.Plate("Lore", Theme.Glass, Place.At(48, 176, 496, 168))
            .Holding(Labels.Sentence("Text", Place.Within(new Edges(28, 12)), Align.Left).As(out view.Lore)),
        HeroProgressWidget.Layout(Place.At(48, 368, 496, 160), full: false).As(out view.Progress),
        BaseArsenalWidget.Layout(48, 552).As(out view.Arsenal),
        Panels.Row("Tiles", Place.At(48, 912, 496, 128), gap: 14, Align.Left).Holding(
            Buttons.Tile("SkillTree", "icon_tree", "UI_SKILL_TREE", Tile).With(new Targetable("SKILL_TREE")).As(out view.SkillTreeButton),
            Buttons.Tile("Skins", "icon_skins", "UI_SKINS_TITLE", Tile).As(out view.SkinsButton),
            Buttons.Tile("Quests", "icon_quests", "UI_LOBBY_QUESTS", Tile).As(out view.QuestButton)),
    ];

    static Node[] Right(HeroInfoMenuView view) =>
    [
        HeroStatsWidget.Layout(1376, 176, Theme.Mint, target: "HERO_IMPROVE").As(out view.Stats).Holding(
            Buttons.Icon("Info", "icon_info", Theme.Violet, Place.TopRight(96, 96).Inset(24, 24)).As(out view.InfoButton),
            HeroLockWidget.Layout(HeroStatsWidget.Foot, Theme.Number).As(out view.Lock)),
        Prices.Button("Unlock", Theme.Gold, Place.At(1376, 904, 496, 136), "UI_HERO_UNLOCK", Theme.Head).As(out view.UnlockButton),
        Buttons.Text("ActivatePass", "UI_HERO_GET_PASS", Theme.Gold, Place.At(1376, 904, 496, 136), style: Theme.Head)
            .As(out view.PassButton),
        Buttons.Big("Select", "UI_HERO_SELECT", Theme.Gold, Place.At(1376, 904, 496, 136))
            .With(new Targetable("HERO_SELECT"))
            .As(out view.SelectButton),
    ];
}
