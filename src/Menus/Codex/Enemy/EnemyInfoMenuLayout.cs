namespace Gorvash.Menus;

static class EnemyInfoMenuLayout
{
    const float ColumnWidth = 672, Height = 640;

    public static Node Build()
    {
        var view = new EnemyInfoMenuView();
        return Frames.Popup(view, titleKey: null, Place.Centre(1320, Height + 180),
            Cards.Showcase(Place.At(0, 0, 544, 528), Theme.PrizeBlue,
                FoePortrait.Create(Place.Centre(500, 500), isAlive: true).As(out view.Portrait)),
            Labels.Sentence("Lore", Place.At(8, 540, 528, 100)).As(out view.Lore),
            Panels.Column("Facts", Place.At(568, 0, ColumnWidth, Height), gap: 12).Holding(
                Panels.Column("Stats", Place.Item(ColumnWidth, Place.Hug), gap: 12)
                    .With(view.Stats = new(() => StatWidget.Layout(ColumnWidth))),
                Panels.Plate("Skill", Theme.Berry, Place.Item(ColumnWidth, 176)).As(out view.Skill).Holding(
                    Pictures.Named("icon_bolt", Place.At(20, 16, 50, 50)),
                    Labels.Blank("Name", Theme.Number, Place.At(80, 16, 568, 48), Align.Left).As(out view.SkillName),
                    Labels.Sentence("Description", Place.At(24, 68, 624, 92), Align.Left).Rich().As(out view.SkillDescription))))
            .As(out view.Name);
    }
}
