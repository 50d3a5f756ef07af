namespace Gorvash.Menus;

static class TechniqueDetailsMenuLayout
{
    public static Node Build()
    {
        var view = new TechniqueDetailsMenuView();
        var cooldown = Labels.Blank("Cooldown", Theme.Number, Place.Item(Place.Hug, 48)).As(out view.Cooldown);

        return Frames.Screen(view, "UI_HERO_ARSENAL",
            Panels.Stage("Columns").Holding(
                Technique("UI_HERO_PASSIVE", Theme.Tokens, top: 176, height: 200).As(out view.Passive),
                Technique("UI_HERO_ATTACK", Theme.PrizeBlue, top: 400, height: 200).As(out view.BasicAttack),
                Technique("UI_HERO_ULTIMATE", Theme.PrizeAmber, top: 624, height: 416).As(out view.DefinitiveAttack).Holding(
                    Panels.Chip("icon_clock", cooldown, Place.At(28, 204, Place.Hug, 72)),
                    new Node("Numbers", Place.At(208, 204, 1056, 172))
                        .With(new GridLayout(522, 80, gap: 12) { Columns = 2, Align = Align.TopLeft })
                        .With(view.DefinitiveStats = new(() => StatWidget.Layout(522)))),
                Panels.Column("AttackProperties", Place.At(1376, 872, 496, 168), gap: 8, Align.Centre)
                    .With(new Image(Theme.Panel), view.AttackProperties = new(() => StatWidget.Layout(448, height: 64))),
                HeroStatsWidget.Layout(1376, 176, Theme.Gold, target: "HERO_IMPROVE_CONFIRM").As(out view.Stats)),
            Prices.TopBar(eResource.POWER_TOKENS, eResource.MONEY, eResource.GEMS));
    }

    static Node Technique(string kindKey, Colour tone, float top, float height)
    {
        var technique = new TechniqueWidget();
        return Panels.Plate(kindKey, Theme.Panel, Place.At(48, top, 1296, height)).With(technique).Holding(
            Medallions.Of(Place.At(32, 24, 144, 144), tone, out technique.Icon),
            Labels.Blank("Title", Theme.Head, Place.At(208, 20, 800, 64), Align.Left).As(out technique.Title),
            Labels.Plain(kindKey, Theme.Label, Place.TopRight(220, 64).Inset(32, 20), Align.Right, Theme.Secondary),
            Labels.Sentence("Description", Place.At(208, 90, 1056, 92), Align.TopLeft).Rich().As(out technique.Desc));
    }
}
