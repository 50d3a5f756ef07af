using Gorvash.Client;

namespace Gorvash.Menus;

sealed class HeroInfoMenuUIService(
    CharactersUIService characters,
    HeroProgressUIService progress,
    HeroRoadUIService road,
    CharacterStatsUIService stats,
    QuestsUIService quests,
    SeasonPassEventsSystem seasons)
{
    public HeroInfoUIModel GetHeroInfoUIModel(string heroId)
    {
        var hero = characters.GetHero(heroId);
        var archetype = hero.Model.StaticModel.ArchetypeId ?? "";
        var numbers = stats.GetHeroStatUIModel(hero, offersLevel: true);

        return new(characters.GetName(heroId), hero.Model.SelectedSkin, hero.Model.IsUnlocked, progress.GetModel(hero), numbers)
        {
            HeroLockState = road.GetHeroLockState(heroId),
            Lore = characters.GetLore(heroId),
            ArchetypeName = characters.GetArchetypeName(archetype),
            ArchetypeIcon = GorvashArchetypeUISettings.GetArchetypeIcon(archetype),
            BaseArsenal = characters.GetArsenal(heroId),
            HasQuests = quests.HeroHaveQuests(heroId),
            IsPremiumPassUnlocked = seasons.IsPremiumPassUnlocked,
        };
    }

    public IEnumerable<int> GetStatsUpgradedCurrentLevel(string heroId) => stats.GetStatsUpgradedCurrentLevel(characters.GetHero(heroId));
}
