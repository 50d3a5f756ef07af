namespace Gorvash.Menus;

static class EnemyInfoMenuLayout
{
    /// With a skill, the panel grows by its room.
    public const float PanelHeight = Side + 184, SkillRoom = 148;

    const float Side = 560, ColumnWidth = 656;

    public static Node Build()
    {
        var view = new EnemyInfoMenuView();
        var popup = Frames.Popup(view, titleKey: null, Place.Centre(1320, PanelHeight),
            Cards.Showcase(Place.At(0, 0, Side, Side), Theme.PrizeBlue,
                FoePortrait.Create(Place.Centre(520, 520), isAlive: true).As(out view.Portrait)),
            Panels.Column("Facts", Place.At(Side + 24, 0, ColumnWidth, Side), gap: 12).Holding(
                Labels.Sentence("Lore", Place.Item(ColumnWidth - 32, 0).Flexible()).As(out view.Lore),
                Panels.Column("Stats", Place.Item(ColumnWidth, Place.Hug), gap: 12)
                    .With(view.Stats = new(() => StatWidget.Layout(ColumnWidth)))),
            Panels.Plate("Skill", Theme.Berry, Place.Top(SkillRoom - 24).Inset(0, Side + 24)).As(out view.Skill).Holding(
                Pictures.Named("icon_bolt", Place.At(24, 20, 76, 76)),
                Labels.Blank("Name", Theme.Number, Place.At(116, 10, 1096, 48), Align.Left).As(out view.SkillName),
                Labels.Sentence("Description", Place.At(116, 58, 1096, 48), Align.Left).Rich().As(out view.SkillDescription)));

        view.Panel = popup.FindDescendant("Panel")!;
        return popup.As(out view.Name);
    }
}
