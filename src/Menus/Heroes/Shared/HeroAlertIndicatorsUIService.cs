using Gorvash.Client;
using Gorvash.Client.Kernel;

namespace Gorvash.Menus;

/// <summary>Finds the heroes that are worth a look: new ones that the player hasn't opened yet, and those that can be improved.</summary>
sealed class HeroAlertIndicatorsUIService(
    GorvashCharacterSystem heroes,
    CharacterUseCases useCases,
    Preferences preferences,
    IMessageBus bus) : IInitializable, IDisposable
{
    public void Initialize() => bus.Subscribe<OnCharacterUnlocked>(OnCharacterUnlocked);

    public void AddNewHeroAlert(string heroId) => preferences.Set(Alert(heroId), true);

    public bool IsNewHero(string heroId) => preferences.Get(Alert(heroId));

    public void ResetHeroNewAlert(string heroId) => preferences.Delete(Alert(heroId));

    public int GetNewHeroesAmount() => heroes.GetCharacters().Count(hero => IsNewHero(hero.Id));

    public int GetUpgradeableHeroesAmount() => heroes.GetCharacters().Count(useCases.IsUpgradeable);

    public void Dispose() => bus.UnSubscribe<OnCharacterUnlocked>(OnCharacterUnlocked);

    void OnCharacterUnlocked(OnCharacterUnlocked unlocked) => AddNewHeroAlert(unlocked.HeroId);

    static Setting<bool> Alert(string heroId) => new("ALERT_NEW_" + heroId, false);
}
