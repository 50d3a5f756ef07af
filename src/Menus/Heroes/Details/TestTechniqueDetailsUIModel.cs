namespace Gorvash.Menus;

sealed class TestTechniqueDetailsUIModel() : MenuSample<TechniqueDetailsMenuView>("hero-details", TechniqueDetailsMenuLayout.Build)
{
    protected override void Fill(TechniqueDetailsMenuView view) => view.SetData(new(
        new("passive_diz", "Show-off", "With the ultimate ready, Diz struts <b>15%</b> faster."),
        new("sprite_basic_attack_hero_diz", "Quill Flick", "Flicks a fan of feathers at whoever is nearest."),
        new("sprite_definitive_hero_diz", "Grand Flourish", "Throws feathers all round, and attacks faster and harder for a while."))
    {
        Cooldown = 14,
        DefinitiveStats = [new("icon_bolt", "Damage", "12 X 26", Theme.Coral), new("icon_skill_time", "Quicker attacks", "25%", Theme.Sky)],
        AttackProeprtiesStats = [new("icon_skill_ring", "Reach", "Long", Theme.Cream), new("icon_clock", "Tempo", "Normal", Theme.Sky)],
        StatsDetailsUIModel = HeroStatsUIModel.TestHeroStatsUIModel with
        {
            Stats = [.. HeroStatsUIModel.TestHeroStatsUIModel.Stats.Select(stat => stat with { UpgradeValue = "+4" })],
        },
    });
}
