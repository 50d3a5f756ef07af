namespace Gorvash.Menus;

/// `UpgradeValue` is what the next level adds, where that is to be told. `Bonus` is what the skill tree has brought, where it isn't.
sealed record StatUIModel(string Icon, string Name, string Value, Colour Color, string UpgradeValue = "")
{
    public string Bonus { get; init; } = "";

    public static StatUIModel Of(StatProvider stat, bool showUpgrade = false)
    {
        var upgrade = showUpgrade && stat.DeltaAmount is not ("" or "0") ? $"+{stat.DeltaAmount}" : "";
        return new(stat.Icon, stat.Name, stat.Amount, stat.Color, upgrade) { Bonus = showUpgrade ? "" : stat.BonusAmount };
    }
}

/// One row of a hero's numbers.
sealed class StatWidget : PooledWidget<StatUIModel>
{
    [Assigned] internal IconWidget Icon = null!;
    [Assigned] internal Label Name = null!, Value = null!, Upgrade = null!, Bonus = null!;
    [Assigned] internal Node BonusMark = null!;

    public static Node Layout(float width, float height = 80, TextStyle? value = null)
    {
        var row = new StatWidget();
        return Panels.Plate("Stat", Theme.Well, Place.Item(width, height))
            .With(row, new HorizontalLayout(12) { Padding = new Edges(20, 0) })
            .Holding(
                Pictures.Icon(null, 44).As(out row.Icon),
                Labels.Blank("Name", Theme.Label, Place.Item(0, 48).Flexible(), Align.Left, Theme.Secondary).As(out row.Name),
                Panels.Row("Bonus", Place.Item(Place.Hug, 48), gap: 4).As(out row.BonusMark).Holding(
                    Pictures.Icon("icon_tree", 30),
                    Labels.Blank("Amount", Theme.Small, Place.Item(Place.Hug, 40), colour: Theme.Gain).As(out row.Bonus)),
                Labels.Blank("Value", value ?? Theme.Number, Place.Item(Place.Hug, 56)).Rich().As(out row.Value),
                Labels.Blank("Upgrade", Theme.Label, Place.Item(Place.Hug, 48), colour: Theme.Gain).As(out row.Upgrade));
    }

    public override void RefreshData()
    {
        Icon.Load(Model.Icon);
        Name.Text = Model.Name;
        Value.Text = Model.Value;
        Value.Colour = Model.Color;
        Bonus.Text = Model.Bonus;
        BonusMark.Active = Model.Bonus != "";
        Upgrade.Text = Model.UpgradeValue;
        Upgrade.Node.Active = Model.UpgradeValue != "";
    }
}
