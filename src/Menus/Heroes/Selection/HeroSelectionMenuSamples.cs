namespace Gorvash.Menus;

abstract class TestHeroSelectionUIModel(string name, int owned, int topLevel)
    : MenuSample<HeroSelectionMenuView>(name, HeroSelectionMenuLayout.Build)
{
    static readonly string[] Names = ["Diz", "Vozi", "Zuvod", "Ridadez", "Zodo", "Duzi", "Dovedu", "Zovodo", "Vezevir"];

    protected override void Fill(HeroSelectionMenuView view) => view.SetData([.. Names.Select(TestHeroSelectionCardUIModel)]);

    HeroSelectionCardUIModel TestHeroSelectionCardUIModel(string name, int index)
    {
        var id = name.ToUpperInvariant();
        var level = Math.Max(1, topLevel - index);
        var progress = HeroProgressUIModel.TestHeroProgressUIModel with
        {
            Id = $"HERO_{id}",
            HeroLevel = level,
            TrophiesAmount = (level - 1) * 137,
        };
        BasicResourceUIModel[] cost = [new(eResource.POWER_TOKENS, 20 + 10 * index), new(eResource.MONEY, 400 - 40 * index)];

        return new(name, $"SKIN_{id}_DEFAULT", index < owned, progress, level < 10 ? cost : null)
        {
            IsSelected = index == 0 && owned > 0,
            HeroLockState = index == owned ? HeroLockState.Sample : HeroLockState.Sample with { HeroRoadProgressBarModel = null },
            IsNew = index == owned - 1,
            CanImprove = index == 0,
        };
    }
}

sealed class SomeHeroesSample() : TestHeroSelectionUIModel("hero-selection", owned: 5, topLevel: 6);

sealed class FirstHeroSample() : TestHeroSelectionUIModel("hero-selection-first", owned: 1, topLevel: 1);

sealed class NoHeroesSample() : TestHeroSelectionUIModel("hero-selection-none", owned: 0, topLevel: 1);

sealed class AllHeroesSample() : TestHeroSelectionUIModel("hero-selection-all", owned: 9, topLevel: 10);
