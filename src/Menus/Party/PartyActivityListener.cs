using Gorvash.Client;
using Gorvash.Client.Kernel;

namespace Gorvash.Menus;

/// <summary>Tells the other members of a party what the player is doing while they wait.</summary>
sealed class PartyActivityListener(
    PartyService party,
    PlayerCustomPropertiesService properties,
    GorvashUISystem uiSystem,
    IGameplaySceneLoader scenes,
    ITutorialState tutorial) : ITickable
{
    /// <summary>Seconds on a screen before the others are told of it. Passing through a screen keeps nobody waiting.</summary>
    const float SecondsToSettle = 1;

    ePartyActivity _seen;
    float _secondsSeen;

    ePartyActivity Current
    {
        get
        {
            if (tutorial.IsTutorialRunning) return ePartyActivity.LESSON;

            // During the match, the others see "in a match" instead. This shows once it is over for the player, who still looks at the
            // ranking.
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
