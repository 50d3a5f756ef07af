namespace Gorvash.Menus;

abstract class TestHeroInfoUIModel(string name, bool isUnlocked, HeroStatsUIModel stats, int? passLevel = null)
    : MenuSample<HeroInfoMenuView>(name, HeroInfoMenuLayout.Build)
{
    protected override void Fill(HeroInfoMenuView view) =>
        view.SetData(
            new("Zodo", "SKIN_ZODO_DEFAULT", isUnlocked, HeroProgressUIModel.TestHeroProgressUIModel with { Id = "HERO_ZODO" }, stats)
            {
                HeroLockState = isUnlocked ? null : passLevel is null ? HeroLockState.Sample : new(null, null, passLevel),
                Lore = "A torch that climbed off its wall and never stopped running. Whatever it touches, burns.",
                ArchetypeName = "Brawler",
                ArchetypeIcon = "icon_brawler",
                BaseArsenal = new("HERO_ZODO", "passive_zodo"),
                HasQuests = isUnlocked,
            });
}

sealed class OwnedHeroSample() : TestHeroInfoUIModel("hero-info", isUnlocked: true, HeroStatsUIModel.TestHeroStatsUIModel);

sealed class LockedHeroSample()
    : TestHeroInfoUIModel("hero-info-locked", isUnlocked: false, HeroStatsUIModel.TestHeroStatsUIModel with { ShowImproveButton = false });

sealed class HeroInPassSample()
    : TestHeroInfoUIModel(
        "hero-info-pass", isUnlocked: false, HeroStatsUIModel.TestHeroStatsUIModel with { ShowImproveButton = false }, passLevel: 20);

sealed class GrownHeroSample()
    : TestHeroInfoUIModel(
        "hero-info-grown", isUnlocked: true, HeroStatsUIModel.TestHeroStatsUIModel with { HeroLevel = 10, ImproveCost = null });
