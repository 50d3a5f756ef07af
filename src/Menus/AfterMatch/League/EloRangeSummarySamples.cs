namespace Gorvash.Menus;

abstract class TestEloRangeSummaryMenuUIModel(string name, int from, int to, int bonus = 0, bool party = false)
    : MenuSample<EloRangeSummaryMenuView>(name, EloRangeSummaryLayout.Build)
{
    const int MossFrom = 300, MossTo = 800;

    protected override void Fill(EloRangeSummaryMenuView view)
    {
        view.SetData(new("SKIN_VOZI_DEFAULT", from, to, StandingAt) { UnderdogEloObtained = bonus, HasPlayedWithParty = party });
        if (!party) view.PlayEloAnimation();
    }

    static HeroProgressUIModel StandingAt(int elo) => elo < MossFrom
        ? new("HERO_VOZI", 1, GorvashLeaguesUISettings.GetLeagueVisualSettings("copper"), "Copper League", 5, elo,
            BarFilling.Share(elo, MossFrom), false)
        : HeroProgressUIModel.TestHeroProgressUIModel with
        {
            RankProgress = BarFilling.Share(elo - MossFrom, MossTo - MossFrom),
        };
}

sealed class PromotionSample() : TestEloRangeSummaryMenuUIModel("league-up", from: 296, to: 317, bonus: 6);

sealed class DemotionSample() : TestEloRangeSummaryMenuUIModel("league-down", from: 302, to: 296);

sealed class PartyLeagueSample() : TestEloRangeSummaryMenuUIModel("league-party", from: 512, to: 512, party: true);
