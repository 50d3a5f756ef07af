namespace Gorvash.Menus;

/// <summary>`UpgradeValue` is what the next level adds. It is empty if that isn't shown.</summary>
sealed record StatUIModel(string Icon, string Name, string Value, Colour Color, string UpgradeValue = "")
{
    public static StatUIModel Of(StatProvider stat, bool showUpgrade = false)
    {
        var upgrade = showUpgrade && stat.DeltaAmount is not ("" or "0") ? $"+{stat.DeltaAmount}" : "";
        return new(stat.Icon, stat.Name, stat.Amount, stat.Color, upgrade);
    }
}

/// <summary>A row that shows one stat of a hero or a foe.</summary>
sealed class StatWidget : PooledWidget<StatUIModel>
{
    [Assigned] internal IconWidget Icon = null!;
    [Assigned] internal Label Name = null!, Value = null!, Upgrade = null!;

    public static Node Layout(float width, float height = 80, TextStyle? value = null)
    {
        var row = new StatWidget();
        return Panels.Plate("Stat", Theme.Well, Place.Item(width, height))
            .With(row, new HorizontalLayout(12) { Padding = new Edges(20, 0) })
            .Holding(
                Pictures.Icon(null, 44).As(out row.Icon),
                Labels.Blank("Name", Theme.Label, Place.Item(0, 48).Flexible(), Align.Left, Theme.Secondary).As(out row.Name),
                Labels.Blank("Value", value ?? Theme.Number, Place.Item(Place.Hug, 56)).Rich().As(out row.Value),
                Labels.Blank("Upgrade", Theme.Label, Place.Item(Place.Hug, 48), colour: Theme.Gain).As(out row.Upgrade));
    }

    public override void RefreshData()
    {
        Icon.Load(Model.Icon);
        Name.Text = Model.Name;
        Value.Text = Model.Value;
        Value.Colour = Model.Color;
        Upgrade.Text = Model.UpgradeValue;
        Upgrade.Node.Active = Model.UpgradeValue != "";
    }
}
