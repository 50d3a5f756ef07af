using R3;

namespace Gorvash.Menus;

/// <summary>A page of the codex with all relics, or all foes. Each section belongs to a league.</summary>
sealed class CodexPageWidget : PooledWidget<CodexPageUIModel>
{
    [Assigned] internal ScrollView Scroll = null!;
    [Assigned] internal BatchedWidgetsPool<CodexRelicsGroupWidget, CodexRelicsGroupWidgetUIModel> Sections = null!;

    public Subject<CodexEntryWidget> Pressed { get; } = new();

    public static Node Layout(string name, Func<Action<CodexEntryWidget>, Node> card)
    {
        var page = new CodexPageWidget();
        var place = Place.Within(new Edges(24, Frames.HeadHeight - 16, 24, 0));
        var list = Lists.Scrolling("Sections", Axis.Vertical, place, Theme.GapBetweenGroups, out var items).As(out page.Scroll);
        items.Require<VerticalLayout>().Padding = new Edges(24, 0, 24, Theme.EndMargin);
        items.With(page.Sections = new(() => CodexRelicsGroupWidget.Layout(() => card(page.Pressed.OnNext)), initialSize: 0));
        return new Node(name) { page, list };
    }

    public override void RefreshData()
    {
        Sections.Show(Model.Sections);
        Scroll.Offset = 0;
    }

    public void RefreshEntries()
    {
        foreach (var section in Sections.Widgets) section.Entries.RefreshWidgets();
    }
}

sealed class CodexRelicsGroupWidget : PooledWidget<CodexRelicsGroupWidgetUIModel>
{
    [Assigned] internal RankLargeWidget League = null!;
    [Assigned] internal Label Title = null!;
    [Assigned] internal BatchedWidgetsPool<CodexEntryWidget, CodexEnemyUIModel> Entries = null!;

    public static Node Layout(Func<Node> card)
    {
        var section = new CodexRelicsGroupWidget();
        var grid = new GridLayout(CodexEntryWidget.Width, CodexEntryWidget.Height, gap: 22) { Align = Align.TopLeft };
        return new Node("Section", Place.Item(0, Place.Hug)) {
            section,
            new VerticalLayout(20) { StretchesItems = true },
            Panels.Row("Heading", Place.Item(0, 80), Theme.GapBetweenCards).Holding(
                RankLargeWidget.Layout(Place.Item(Place.Hug, 80), Theme.Number).As(out section.League),
                new Node("Rule", Place.Item(0, 4).Flexible()) { new Image(Theme.Secondary.WithAlpha(.3f)) },
                Labels.Blank("Title", Theme.Number, Place.Item(Place.Hug, 48), colour: Theme.Prose).As(out section.Title)),
            new Node("Entries", Place.Item(0, Place.Hug)) { grid, (section.Entries = new(card, initialSize: 0)) },
        };
    }

    public override void RefreshData()
    {
        League.SetData(Model.League);
        Title.Text = Model.Title;
        Title.Node.Active = Model.Title != "";
        Entries.Show(Model.WidgetModels);
    }
}
