using Gorvash.Client;

namespace Gorvash.Menus;

sealed class HeroSelectionMenuUIService(
    GorvashCharacterSystem heroes,
    CharacterSelectedService selection,
    CharacterUseCases useCases,
    CharactersUIService characters,
    HeroProgressUIService progress,
    HeroRoadUIService road,
    QuestsUIService quests,
    HeroAlertIndicatorsUIService alerts)
{
    /// <summary>Returns all cards in the order of the roster, but heroes on the road come last, in the order in which they join.</summary>
    public HeroSelectionCardUIModel[] GetHeroSelectionUIModel()
    {
        var queue = road.GetHeroRoadUIModel().Select(slot => slot.HeroId).ToList();
        var shown = heroes.GetCharacters().Where(hero => hero.Model.StaticModel.CanBeShown);
        return [.. shown.OrderBy(hero => queue.IndexOf(hero.Id)).Select(CardOf)];
    }

    HeroSelectionCardUIModel CardOf(GorvashCharacterController hero) => new(
        characters.GetName(hero.Id),
        hero.Model.SelectedSkin,
        hero.Model.IsUnlocked,
        progress.GetModel(hero),
        CharactersUIService.GetLevelUpCost(hero))
    {
        HeroLockState = road.GetHeroLockState(hero.Id),
        IsNew = alerts.IsNewHero(hero.Id),
        HasQuest = quests.HeroHaveQuests(hero.Id),
        IsSelected = hero == selection.GetCharacterSelected(),
        CanImprove = useCases.IsUpgradeable(hero),
    };
}
