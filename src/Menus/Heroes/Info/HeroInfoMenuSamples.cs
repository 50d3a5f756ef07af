namespace Gorvash.Menus;

abstract class HeroInfoSample(string name, bool isUnlocked, HeroStatsUIModel stats, int? passLevel = null)
    : MenuSample<HeroInfoMenuView>(name, HeroInfoMenuLayout.Build)
{
    protected override void Fill(HeroInfoMenuView view) =>
        view.SetData(new("Zodo", "SKIN_ZODO_DEFAULT", isUnlocked, HeroProgressUIModel.Sample with { Id = "HERO_ZODO" }, stats)
        {
            Unlock = isUnlocked ? null : passLevel is null ? HeroUnlockUIModel.Sample : new(null, null, passLevel),
            Lore = "A torch that climbed off its wall and never stopped running. Whatever it touches, burns.",
            ArchetypeName = "Brawler",
            ArchetypeIcon = "icon_brawler",
            Arsenal = new("HERO_ZODO", "passive_zodo"),
            HasQuests = isUnlocked,
        });
}

sealed class OwnedHeroSample() : HeroInfoSample("hero-info", isUnlocked: true, HeroStatsUIModel.Sample);

sealed class LockedHeroSample()
    : HeroInfoSample("hero-info-locked", isUnlocked: false, HeroStatsUIModel.Sample with { OffersLevel = false });

sealed class HeroInPassSample()
    : HeroInfoSample("hero-info-pass", isUnlocked: false, HeroStatsUIModel.Sample with { OffersLevel = false }, passLevel: 20);

sealed class GrownHeroSample()
    : HeroInfoSample("hero-info-grown", isUnlocked: true, HeroStatsUIModel.Sample with { HeroLevel = 10, ImproveCost = null });
