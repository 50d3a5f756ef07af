using static Gorvash.Menus.eHeroRoadCharacterState;

namespace Gorvash.Menus;

abstract class TestHeroRoadCharacterInfoUIModel(string name, HeroRoadCharacterInfoUIModel? model)
    : MenuSample<HeroRoadCharacterInfoMenuView>(name, HeroRoadCharacterInfoMenuLayout.Build)
{
    const string Lore = "A bottle that read its own label, and has been brewing trouble ever since.";

    protected static readonly HeroRoadCharacterInfoUIModel Vezevir =
        new(UNLOCKING, "Vezevir", "SKIN_VEZEVIR_DEFAULT", Lore, new("HERO_VEZEVIR", "passive_vezevir"))
        {
            UnlockCost = HeroLockState.Sample.HeroRoadUnlockCost,
            ProgressBarModel = HeroLockState.Sample.HeroRoadProgressBarModel,
        };

    protected override void Fill(HeroRoadCharacterInfoMenuView view) => view.SetData(model);
}

sealed class NextRoadHeroSample() : TestHeroRoadCharacterInfoUIModel("road-hero", Vezevir);

sealed class QueueingRoadHeroSample() : TestHeroRoadCharacterInfoUIModel("road-hero-queueing", Vezevir with { State = QUEUEING });

sealed class OfferedRoadHeroSample()
    : TestHeroRoadCharacterInfoUIModel("road-hero-offer", Vezevir with { State = SHOP, OfferTimeLeft = () => 223_200, Discount = -30 });

sealed class SeasonRoadHeroSample()
    : TestHeroRoadCharacterInfoUIModel("road-hero-pass", Vezevir with { State = GORVASH_PASS, GorvashPassIndex = 20, UnlockCost = null });

sealed class UnknownRoadHeroSample() : TestHeroRoadCharacterInfoUIModel("road-hero-soon", null);
