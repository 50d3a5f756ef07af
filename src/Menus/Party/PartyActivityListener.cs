using Gorvash.Client;
using Gorvash.Client.Kernel;

namespace Gorvash.Menus;

/// <summary>Lets the other members of a party know what they wait for.</summary>
sealed class PartyActivityListener(
    PartyService party,
    PlayerCustomPropertiesService properties,
    GorvashUISystem uiSystem,
    IGameplaySceneLoader scenes,
    ITutorialState tutorial) : ITickable
{
    /// <summary>Who only passes through a screen keeps nobody waiting.</summary>
    const float SecondsToSettle = 1;

    ePartyActivity _seen;
    float _secondsSeen;

    ePartyActivity Current
    {
        get
        {
            if (tutorial.IsTutorialRunning) return ePartyActivity.LESSON;

            // The others see it once the match is over for the player, who still looks at its ranking.
            if (scenes.IsGameplaySceneLoaded) return ePartyActivity.RESULTS;

            return (uiSystem.TopMostMenu as GorvashMenuView)?.PartyActivity ?? ePartyActivity.NONE;
        }
    }

    public void Tick(float deltaTime)
    {
        if (!party.IsLocalPlayerInParty) return;

        var current = Current;
        _secondsSeen = current == _seen ? _secondsSeen + deltaTime : 0;
        _seen = current;
        if (_secondsSeen >= SecondsToSettle) properties.SetLocalPlayerActivity(current);
    }
}
