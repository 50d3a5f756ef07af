using Autofac;
using Gorvash.Engine.Sound;

namespace Gorvash.Menus.Tests;

public sealed class LeagueSummaryTests : TestMenus
{
    [Fact]
    public void A_hero_whom_the_underdogs_bonus_keeps_in_its_league_neither_falls_nor_rises()
    {
        Tree.Main.Scope.Resolve<Mixer>().Started += (name, _) => Heard.Add(name);
        var view = UI.Add<EloRangeSummaryMenuView>(EloRangeSummaryLayout.Build());
        view.SetData(new("SKIN_VOZI_DEFAULT", PreviousElo: 300, NewElo: 301, StandingAt) { UnderdogEloObtained = 2 });
        UI.ShowMenu(view);
        Settle();

        view.PlayEloAnimation();
        var fullest = 0f;
        while (view.IsPlayingSequences)
        {
            Tree.Step(1 / 60f);
            fullest = MathF.Max(fullest, view.Bar.Value);
        }

        Assert.True(fullest < .1f);
        Assert.Contains("LoseTrophies", Heard);
        Assert.Equal("301", view.Amount.Text);
        Assert.DoesNotContain(Heard, sound => sound.StartsWith("EloRange"));
    }

    static HeroProgressUIModel StandingAt(int elo) => HeroProgressUIModel.TestHeroProgressUIModel with
    {
        RankLevel = elo < 300 ? 1 : 2,
        RankProgress = BarFilling.Share(elo % 300, 300),
    };
}
