namespace Gorvash.Menus;

sealed record TechniqueUIModel(string? IconName, string Title, string Desc);

sealed record TechniqueDetailsUIModel(TechniqueUIModel Passive, TechniqueUIModel BasicAttack, TechniqueUIModel DefinitiveAttack)
{
    public required int Cooldown { get; init; }
    public required IReadOnlyList<StatUIModel> DefinitiveStats { get; init; }
    public required IReadOnlyList<StatUIModel> AttackProperties { get; init; }
    public required HeroStatsUIModel Stats { get; init; }
}

sealed class TechniqueDetailsMenuView : GorvashMenuView
{
    [Assigned] internal TechniqueWidget Passive = null!, BasicAttack = null!, DefinitiveAttack = null!;
    [Assigned] internal Label Cooldown = null!;
    [Assigned] internal BatchedWidgetsPool<StatWidget, StatUIModel> DefinitiveStats = null!, AttackProperties = null!;
    [Assigned] internal HeroStatsWidget Stats = null!;

    public void SetData(TechniqueDetailsUIModel model)
    {
        Passive.SetData(model.Passive);
        BasicAttack.SetData(model.BasicAttack);
        DefinitiveAttack.SetData(model.DefinitiveAttack);
        Cooldown.Text = model.Cooldown + Texts.Get("CM_SECOND_SHORT");
        DefinitiveStats.Show(model.DefinitiveStats);
        AttackProperties.Show(model.AttackProperties);
        Stats.SetData(model.Stats);
    }
}

sealed class TechniqueWidget : PooledWidget<TechniqueUIModel>
{
    [Assigned] internal IconWidget Icon = null!;
    [Assigned] internal Label Title = null!, Desc = null!;

    public override void RefreshData()
    {
        Icon.Load(Model.IconName);
        Title.Text = Model.Title;
        Desc.Text = Model.Desc;
    }
}
