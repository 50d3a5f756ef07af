using Gorvash.Client;
using Gorvash.Client.Kernel;

namespace Gorvash.Menus;

/// Lets the other members of a party know what they wait for.
sealed class PartyActivityListener(
    PartyService party,
    PlayerCustomPropertiesService properties,
    GorvashUISystem uiSystem,
    IGameplaySceneLoader scenes,
    ITutorialState tutorial) : ITickable
{
    /// Who only passes through a screen keeps nobody waiting.
    const float SecondsToSettle = 1;

    ePartyActivity _seen;
    float _secondsSeen;

    /// By the name of the screen on top.
    ePartyActivity Current => tutorial.IsTutorialRunning ? ePartyActivity.LESSON : uiSystem.TopMostMenu?.Node.Name switch
    {
        // The others see it once the match is over for the player, who still looks at its ranking.
        _ when scenes.IsGameplaySceneLoaded => ePartyActivity.RESULTS,
        null or "LoadingScreenMenu" or "LoadingPopupMenu" or "GenericPopupMenu" or "PartyRequestMenu" => ePartyActivity.NONE,
        "EloRangeSummaryMenu" or "GameSummaryMenu" or "RewardOpeningMenu" => ePartyActivity.RESULTS,
        "ShopMenu" => ePartyActivity.SHOP,
        "HeroInfoMenu" or "HeroSelectionMenu" or "HeroRoadMenu" or "SkillsMenu" or "SkinSelectionMenu" => ePartyActivity.HEROES,
        "ChatMenu" => ePartyActivity.CHAT,
        _ => ePartyActivity.MENUS,
    };

    public void Tick(float deltaTime)
    {
        if (!party.IsLocalPlayerInParty) return;

        var current = Current;
        _secondsSeen = current == _seen ? _secondsSeen + deltaTime : 0;
        _seen = current;
        if (_secondsSeen >= SecondsToSettle) properties.SetLocalPlayerActivity(current);
    }
}
