namespace Gorvash.Menus;

sealed record TechniqueUIModel(string? IconName, string Title, string Desc);

sealed record TechniqueDetailsUIModel(TechniqueUIModel PassiveSkillDetailsUIModel, TechniqueUIModel BasicAttackDetailsUIModel,
    TechniqueUIModel DefinitiveAttackDetailsUIModel)
{
    public required int Cooldown { get; init; }

    public required IReadOnlyList<StatUIModel> DefinitiveStats { get; init; }
    public required IReadOnlyList<StatUIModel> AttackProeprtiesStats { get; init; }
    public required HeroStatsUIModel StatsDetailsUIModel { get; init; }
}

sealed class TechniqueDetailsMenuView : GorvashMenuView
{
    [Assigned] internal TechniqueWidget Passive = null!, BasicAttack = null!, DefinitiveAttack = null!;
    [Assigned] internal Label Cooldown = null!;
    [Assigned] internal BatchedWidgetsPool<StatWidget, StatUIModel> DefinitiveStats = null!, AttackProperties = null!;
    [Assigned] internal HeroStatsWidget Stats = null!;

    public void SetData(TechniqueDetailsUIModel model)
    {
        Passive.SetData(model.PassiveSkillDetailsUIModel);
        BasicAttack.SetData(model.BasicAttackDetailsUIModel);
        DefinitiveAttack.SetData(model.DefinitiveAttackDetailsUIModel);
        Cooldown.Text = model.Cooldown + Texts.Get("CM_SECOND_SHORT");
        DefinitiveStats.Show(model.DefinitiveStats);
        AttackProperties.Show(model.AttackProeprtiesStats);
        Stats.SetData(model.StatsDetailsUIModel);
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
