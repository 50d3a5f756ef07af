using Gorvash.Client;
using static Gorvash.Menus.eTutorialLock;

namespace Gorvash.Menus;

/// <summary>Parts of the lobby that a running tutorial can show before they are unlocked.</summary>
enum eTutorialLock
{
    HERO_BUTTON_SHOW, QUEST_BUTTON_SHOW, SHOP_BUTTON_SHOW, SETTINGS_BUTTON_SHOW, PLAY_BUTTON_SHOW,
    HERO_QUESTS_BUTTON_SHOW, SKINS_BUTTON_SHOW, GORVASH_PASS_SHOW, HERO_ROAD_SHOW, CURRENCIES_BUTTON_SHOW,
}

/// <summary>How far the player has come in the tutorials. If no implementation is registered, everything is unlocked.</summary>
interface ILobbyProgress
{
    bool IsTutorialDisabledInEditor { get; }

    bool IsAnyTutorialRunning { get; }

    /// <summary>A tutorial will start as soon as the player is back in the lobby.</summary>
    bool IsAnyWaitingInLobby { get; }

    bool HasCompletedOnboarding { get; }

    bool IsLockedByTutorial(eTutorialLock tutorialLock);

    bool IsTutorialCompleted(string id);
}

/// <summary>Decides which parts of the lobby are visible. A new player sees little more than Play, and tutorials add the rest.</summary>
sealed class MainMenuVisibilityService(GorvashCharacterSystem heroes, SkinSystem skins, ILobbyProgress? progress = null)
{
    const string Gameplay = "TUTORIAL_GAMEPLAY";

    public bool ShouldPlayButtonBeVisible => Disabled || Holds(PLAY_BUTTON_SHOW) || Done(Gameplay);

    public bool ShouldCurrenciesButtonsBeVisible => Disabled || Done(Gameplay);

    bool Disabled => progress?.IsTutorialDisabledInEditor ?? true;

    bool IsOnboarded => progress?.HasCompletedOnboarding ?? true;

    /// <summary>True if the player has a second hero or skin to choose. The way there can't wait for a tutorial then.</summary>
    bool HasChoice => heroes.GetCharacters().Where(hero => hero.Model.IsUnlocked)
        .SelectMany(hero => skins.FindSkinsByCharacterId(hero.Id)).Count(skin => skins.IsUnlocked(skin.Id)) > 1;

    public bool IsUnlocked(LobbyPlace place) => place switch
    {
        LobbyPlace.Heroes => Disabled || Holds(HERO_BUTTON_SHOW) || IsTaught(place) || HasChoice,
        LobbyPlace.Skins => Holds(QUEST_BUTTON_SHOW) || IsTaught(place) || HasChoice,
        LobbyPlace.Quests or LobbyPlace.HeroQuests => Disabled || Holds(QUEST_BUTTON_SHOW) || Done(Gameplay),
        LobbyPlace.Shop => Disabled || Holds(SHOP_BUTTON_SHOW) || IsTaught(place),
        LobbyPlace.Settings or LobbyPlace.MatchRewards => Disabled || Done(Gameplay),
        LobbyPlace.SeasonPass => Disabled || Holds(GORVASH_PASS_SHOW) || Done(Gameplay),
        LobbyPlace.HeroRoad => Disabled || Holds(HERO_ROAD_SHOW) || Done(Gameplay),
        LobbyPlace.Ranking => Disabled || IsTaught(place),
        LobbyPlace.Chat or LobbyPlace.QuickChat => progress is not { IsAnyTutorialRunning: true },
        LobbyPlace.Friends or LobbyPlace.Codex or LobbyPlace.News or LobbyPlace.Party or LobbyPlace.PartyFront => Disabled || IsOnboarded,
        LobbyPlace.DailyReward => IsOnboarded,
        _ => true,
    };

    /// <summary>Returns whether the end of this tutorial will add a button to the lobby.</summary>
    public bool IsAwaited(string tutorial) =>
        Array.Exists(Enum.GetValues<LobbyPlace>(), place => TutorialsOf(place).Contains(tutorial) && !IsUnlocked(place));

    /// <summary>Returns the tutorials that unlock a place. One completed tutorial is enough.</summary>
    static string[] TutorialsOf(LobbyPlace place) => place switch
    {
        LobbyPlace.Heroes or LobbyPlace.Skins => ["TUTORIAL_LEVEL_UP", "TUTORIAL_SKILL_TREE", "TUTORIAL_NEW_CHARACTER"],
        LobbyPlace.Shop => ["TUTORIAL_SHOP"],
        LobbyPlace.Ranking => ["TUTORIAL_ELO_REWARDS"],
        _ => [],
    };

    bool IsTaught(LobbyPlace place) => Array.Exists(TutorialsOf(place), Done);

    bool Holds(eTutorialLock tutorialLock) => progress?.IsLockedByTutorial(tutorialLock) ?? false;

    bool Done(string tutorial) => progress?.IsTutorialCompleted(tutorial) ?? true;
}
