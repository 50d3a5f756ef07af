using Gorvash.Client;

namespace Gorvash.Menus;

sealed class HeroStatsUIService(StatProviderFactory providers)
{
    public HeroStatsUIModel GetModel(GorvashCharacterController hero, bool offersLevel, bool showUpgrades = false) => new(
        Math.Max(1, hero.Level),
        [.. providers.CreateStatProvidersForCharacter(hero).Values.Select(stat => StatUIModel.Of(stat, showUpgrades))],
        CharactersUIService.GetLevelUpCost(hero),
        offersLevel && hero.Model.IsUnlocked);

    /// The places of the rows that the hero's present level has raised.
    public IEnumerable<int> GetStatsUpgradedCurrentLevel(GorvashCharacterController hero) =>
        from row in providers.CreateStatProvidersForCharacter(hero).Keys.Index()
        where hero.GetStatValueWithModifiersByLevel(row.Item, hero.Level - 1) < hero.GetStatValueWithModifiersByLevel(row.Item, hero.Level)
        select row.Index;
}
