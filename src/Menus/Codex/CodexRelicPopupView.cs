using Gorvash.Sim;

namespace Gorvash.Menus;

/// The first level tells what the relic does, each further one what it adds.
sealed record CodexRelicLevelUIModel(int Level, int MaxLevel, int Price, string Description);

sealed record CodexRelicInfoUIModel(string Name, string Icon, eRelicRarity Rarity, IReadOnlyList<CodexRelicLevelUIModel> Levels);

sealed class CodexRelicPopupView : GorvashMenuView
{
    [Assigned] internal Image Tone = null!;
    [Assigned] internal IconWidget Icon = null!;
    [Assigned] internal Label Name = null!, Rarity = null!;
    [Assigned] internal BatchedWidgetsPool<CodexRelicLevelWidget, CodexRelicLevelUIModel> Levels = null!;

    public void SetData(CodexRelicInfoUIModel model)
    {
        Icon.Load(model.Icon);
        Name.Text = model.Name;
        Rarity.Text = Texts.Get($"UI_RELIC_SHOP_{model.Rarity}");
        Rarity.Colour = Tone.Colour = RelicsUISettings.GetRarityColor(model.Rarity);
        Levels.Show(model.Levels);
    }
}

sealed class CodexRelicLevelWidget : PooledWidget<CodexRelicLevelUIModel>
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

/// Its model says whether it is reached.
sealed class CodexLevelStarWidget : PooledWidget<bool>
{
    public override void RefreshData() => Node.Require<IconWidget>().Load(Model ? "icon_star" : "icon_star_off");
}
