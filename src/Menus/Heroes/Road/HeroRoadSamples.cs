namespace Gorvash.Menus;

abstract class TestHeroRoadUIModel(string name, int held, params string[] heroes)
    : MenuSample<HeroRoadMenuView>(name, HeroRoadMenuLayout.Build)
{
    protected override void Fill(HeroRoadMenuView view) => view.SetData([.. heroes.Select(TestHeroRoadSlotUIModel)]);

    HeroRoadSlotUIModel TestHeroRoadSlotUIModel(string hero, int place) =>
        new($"HERO_{hero.ToUpperInvariant()}", hero, new(eResource.ESSENCE, held, 150 + 200 * place), IsUnlocking: place == 0);
}

sealed class NewHeroRoadSample() : TestHeroRoadUIModel("hero-road-new", held: 0, "Zodo", "Dovedu", "Vozi", "Duzi", "Zuvod", "Zovodo");

sealed class LateHeroRoadSample() : TestHeroRoadUIModel("hero-road", held: 90, "Zovodo", "Vezevir", "Ridadez");

sealed class FinishedHeroRoadSample() : TestHeroRoadUIModel("hero-road-full", held: 0);
