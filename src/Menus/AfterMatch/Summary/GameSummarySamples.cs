namespace Gorvash.Menus;

sealed class GameSummarySample() : MenuSample<GameSummaryMenuView>("summary", GameSummaryLayout.Build)
{
    static readonly string[] Carried = ["RELIC_006", "RELIC_005", "RELIC_007", "RELIC_008", "RELIC_021", "RELIC_040"];

    protected override void Fill(GameSummaryMenuView view)
    {
        var relics = new RelicsUIModel(2, [2, 4, 6], [.. Carried.Select(id => new RelicSlotUIModel(id, RelicStaticModel.IconOf(id), 2))]);
        view.SetData(new("SKIN_VOZI_DEFAULT", Position: 1, Cups: 24, HeroProgressUIModel.Sample, relics)
        {
            IsUnderdog = true,
            RewardForPosition = 50,
            RewardForRank = 100,
        });
    }
}

sealed class PartySummarySample() : MenuSample<GameSummaryMenuView>("summary-party", GameSummaryLayout.Build)
{
    protected override void Fill(GameSummaryMenuView view) => view.SetData(
        new("SKIN_DIZ_DEFAULT", Position: 4, Cups: 0, HeroProgressUIModel.Sample, Relics: null) { ShouldReplayBeAvailable = false });
}
