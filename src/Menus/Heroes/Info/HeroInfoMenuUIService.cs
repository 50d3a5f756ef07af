using Gorvash.Client.Meta;

namespace Gorvash.Menus;

sealed class HeroInfoMenuUIService(
    GorvashGameStaticModel game,
    CharactersUIService characters,
    HeroProgressUIService progress,
    HeroRoadUIService road,
    HeroStatsUIService stats)
{
    public HeroInfoUIModel GetHeroInfoUIModel(string heroId)
    {
        var hero = characters.GetHero(heroId);
        var archetype = hero.Model.StaticModel.ArchetypeId ?? "";
        var numbers = stats.GetModel(hero, offersLevel: true);

        return new(characters.GetName(heroId), hero.Model.SelectedSkin, hero.Model.IsUnlocked, progress.GetModel(hero), numbers)
        {
            Unlock = road.GetUnlockModel(heroId),
            Lore = characters.GetLore(heroId),
            ArchetypeName = characters.GetArchetypeName(archetype),
            ArchetypeIcon = GorvashArchetypeUISettings.IconOf(archetype),
            PassiveIcon = game.FindSkill(hero.Model.StaticModel.PasiveSkill)?.IconName,
        };
    }

    public IEnumerable<int> GetStatsUpgradedCurrentLevel(string heroId) => stats.GetStatsUpgradedCurrentLevel(characters.GetHero(heroId));
}
