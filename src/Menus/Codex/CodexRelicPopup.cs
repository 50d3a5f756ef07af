using Gorvash.Client;
using Gorvash.Sim;

namespace Gorvash.Menus;

/// <summary>What a relic does and costs, level by level.</summary>
sealed class CodexRelicPopupController(GorvashGameStaticModel game, RelicLocalizationService texts)
    : GorvashMenuController<CodexRelicPopupView>(CodexRelicPopupLayout.Build)
{
    public Sequence ShowMenu(string relicId)
    {
        var relic = game.GetRelicStaticModel(relicId) ?? throw new ArgumentException($"The game data has no relic '{relicId}'.");
        var levels = relic.CostByLevel.Take(relic.MaxLevel).Select((price, owned) =>
            new CodexRelicInfoLevelWidgetUIModel(owned + 1, relic.MaxLevel, price, texts.GetRelicDescription(relicId, owned)));

        Menu.SetData(new(texts.GetRelicName(relicId), relic.IconName, relic.Rarity, [.. levels]));
        return ShowMenu();
    }
}

/// <summary>`Description` says what the relic does at level 1, and what is added at each further level.</summary>
sealed record CodexRelicInfoLevelWidgetUIModel(int Level, int MaxLevel, int Price, string Description);

sealed record CodexRelicInfoWidgetUIModel(
    string Name, string RelicIconName, eRelicRarity Rarity, IReadOnlyList<CodexRelicInfoLevelWidgetUIModel> LevelModels);

sealed class CodexRelicPopupView : GorvashMenuView
{
    [Assigned] internal Image Tone = null!;
    [Assigned] internal IconWidget Icon = null!;
    [Assigned] internal Label Name = null!, Rarity = null!;
    [Assigned] internal BatchedWidgetsPool<CodexRelicInfoLevelWidget, CodexRelicInfoLevelWidgetUIModel> Levels = null!;

    public void SetData(CodexRelicInfoWidgetUIModel model)
    {
        Icon.Load(model.RelicIconName);
        Name.Text = model.Name;
        Rarity.Text = Texts.Get($"UI_RELIC_SHOP_{model.Rarity}");
        Rarity.Colour = Tone.Colour = RelicsUISettings.GetRarityColor(model.Rarity);
        Levels.Show(model.LevelModels);
    }
}

sealed class CodexRelicInfoLevelWidget : PooledWidget<CodexRelicInfoLevelWidgetUIModel>
{
    [Assigned] internal Label Description = null!, Price = null!;
    [Assigned] internal BatchedWidgetsPool<CodexLevelStarWidget, bool> Stars = null!;

    public override void RefreshData()
    {
        Description.Text = Model.Description;
        Price.Text = $"{Model.Price}";
        Stars.Show(Enumerable.Range(0, Model.MaxLevel).Select(star => star < Model.Level));
    }
}

/// <summary>A star for one of a relic's levels. The model is true if the level is reached.</summary>
sealed class CodexLevelStarWidget : PooledWidget<bool>
{
    public override void RefreshData() => Node.Require<IconWidget>().Load(Model ? "icon_star" : "icon_star_off");
}

static class CodexRelicPopupLayout
{
    const float RowWidth = 816;

    public static Node Build()
    {
        var view = new CodexRelicPopupView();
        var icon = Pictures.Named(null, Place.Centre(320, 320)).With(new Swaying(2.4f) { Up = 6 }).As(out view.Icon);

        return Frames.Popup(view, titleKey: null, Place.Centre(1320, 672),
            Cards.Showcase(Place.At(0, 0, 400, 352), Theme.PrizeSky, icon).As(out view.Tone),
            Labels.Blank("Rarity", Theme.Head, Place.At(0, 356, 400, 56)).As(out view.Rarity),
            Panels.Column("Levels", Place.At(424, 0, RowWidth, 490), gap: 14).With(view.Levels = new(Level)))
            .As(out view.Name);
    }

    static Node Level()
    {
        var row = new CodexRelicInfoLevelWidget();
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

sealed class TestCodexRelicInfoWidgetUIModel() : MenuSample<CodexRelicPopupView>("codex-relic", CodexRelicPopupLayout.Build)
{
    protected override void Fill(CodexRelicPopupView view)
    {
        CodexRelicInfoLevelWidgetUIModel[] levels =
        [
            new(1, 3, 90, "Your attacks have a chance of <b>20%</b> to set the target alight for <b>3 s</b>."),
            new(2, 3, 75, "<b>+10%</b> chance to set alight."),
            new(3, 3, 120, "<b>+10%</b> chance to set alight."),
        ];
        view.SetData(new("Ember Horn", "relic_003", eRelicRarity.EPIC, levels));
    }
}
