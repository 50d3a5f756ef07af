namespace Gorvash.Menus;

abstract class HeroInfoSample(string name, bool isUnlocked, HeroStatsUIModel stats)
    : MenuSample<HeroInfoMenuView>(name, HeroInfoMenuLayout.Build)
{
    protected override void Fill(HeroInfoMenuView view) =>
        view.SetData(new("Zodo", "SKIN_ZODO_DEFAULT", isUnlocked, HeroProgressUIModel.Sample with { Id = "HERO_ZODO" }, stats)
        {
            Unlock = isUnlocked ? null : HeroUnlockUIModel.Sample,
            Lore = "A torch that climbed off its wall and never stopped running. Whatever it touches, burns.",
            ArchetypeName = "Brawler",
            ArchetypeIcon = "icon_brawler",
            PassiveIcon = "passive_zodo",
        });
}

sealed class OwnedHeroSample() : HeroInfoSample("hero-info", isUnlocked: true, HeroStatsUIModel.Sample);

sealed class LockedHeroSample()
    : HeroInfoSample("hero-info-locked", isUnlocked: false, HeroStatsUIModel.Sample with { OffersLevel = false });

sealed class GrownHeroSample()
    : HeroInfoSample("hero-info-grown", isUnlocked: true, HeroStatsUIModel.Sample with { HeroLevel = 10, ImproveCost = null });
