namespace Gorvash.Menus;

static class CodexRelicPopupLayout
{
    const float RowWidth = 816;

    public static Node Build()
    {
        var view = new CodexRelicPopupView();
        var icon = Pictures.Named(null, Place.Centre(320, 320)).With(new Swaying(2.4f) { Up = 6 }).As(out view.Icon);

        return Frames.Popup(view, titleKey: null, Place.Centre(1320, 672),
            Cards.Showcase(Place.At(0, 0, 400, 424), Theme.PrizeSky, icon).As(out view.Tone),
            Labels.Blank("Rarity", Theme.Head, Place.At(0, 432, 400, 60)).As(out view.Rarity),
            Panels.Column("Levels", Place.At(424, 0, RowWidth, 490), gap: 14).With(view.Levels = new(Level)))
            .As(out view.Name);
    }

    static Node Level()
    {
        var row = new CodexRelicLevelWidget();
        return Panels.Plate("Level", Theme.Well, Place.Item(RowWidth, 0).Flexible())
            .With(row, new HorizontalLayout(20) { Padding = new Edges(24, 0) })
            .Holding(
                Panels.Row("Stars", Place.Item(144, 48), gap: 0).With(row.Stars = new(Star)),
                Labels.Sentence("Description", Place.Item(0, 144).Flexible(), Align.Left).Rich().As(out row.Description),
                Panels.Row("Price", Place.Item(128, 56), gap: 4, Align.Right).Holding(
                    Pictures.Icon("currency_soul", 44),
                    Labels.Blank("Amount", Theme.Number, Place.Item(Place.Hug, 48)).As(out row.Price)));
    }

    static Node Star() => Pictures.Icon(null, 42).With(new CodexLevelStarWidget());
}
